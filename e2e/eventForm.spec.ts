import { EVENT_APIS } from '@/core/api/endpoints'
import { people } from '../server/features/accounts/demoPeople'
import { demoVideo } from '../server/photos/demoVideo'
import type { TestBackend } from '../server/testing'
import { expect, expectAccessible, loseNextAnswer, openRoute, press, select, test, toast } from './harness'
import { button, control, dialog, field, heading, shown } from './locators'
import { onPhone, setTime } from './phones'
import { addPhotos } from './steps/deliveryPage'
import { at, backToForm, describeEvent, startEvent } from './steps/eventFormPage'
import { addCard, savedCard } from './steps/feePage'
import { addMedia } from './steps/wizardPage'

const eventsNamed = ({ db }: TestBackend, name: string) =>
  db.all<{ event_id: string; media: string }>('SELECT * FROM event WHERE event_name = ?', name)

test('Theo creates an event with all that it can have, shares it, and sees its pictures among his own', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  const name = 'Lantern walk'
  await signIn('theo')
  await startEvent(page)
  await button(page, 'Create Event').last().click()
  await expect(toast(page)).toHaveText('Please select visibility.')
  await press(page, 'End Date*')
  await expect(toast(page)).toHaveText('Please select start time.')
  await addMedia(page, 'scenes/star-watching.webp', 'scenes/winter-market.webp')
  await addMedia(page, demoVideo.file)
  const begins = page.getByLabel('Start Date*')
  await setTime(begins, '2020-01-01T10:00')
  if (onPhone()) await expect(begins).not.toContainText('2020')
  else {
    await begins.press('Shift+Tab')
    await expect(begins).toHaveValue('2020-01-01T10:00')
    await expect(begins).toHaveAccessibleDescription(/^Please select .* \d{4} at .* or later\.$/)
  }
  await describeEvent(page, name, 'Neighbourhood')
  await expectAccessible(page)

  await press(page, 'Host')
  await field(page, 'Co-Host ( Email )').fill('theo@vicinora.example')
  await press(page, 'Add')
  await expect(toast(page)).toHaveText('User does not exist. Please verify email or signup.')
  await field(page, 'Co-Host ( Email )').fill('ben@vicinora.example')
  await press(page, 'Add')
  await expect(button(page, 'Remove ben@vicinora.example')).toBeVisible()
  await expectAccessible(page)
  await page.getByRole('tab', { name: 'RSVPs' }).click()
  await page.getByRole('switch', { name: 'Require Guest Approval' }).click()
  await field(page, 'Add Max Capacity').fill('30 or so')
  await expect(field(page, 'Add Max Capacity')).toHaveValue('30')
  await field(page, 'Add Max Capacity').fill('many')
  await expect(field(page, 'Add Max Capacity')).toHaveValue('')
  await backToForm(page)
  await button(page, 'Create Event').last().click()
  await expect(toast(page)).toHaveText('Please enter Max Capacity.')
  await expect(field(page, 'Add Max Capacity')).toBeFocused()
  await field(page, 'Add Max Capacity').fill('30')
  await expectAccessible(page)
  await page.getByRole('tab', { name: 'Cost' }).click()
  await page.getByRole('switch', { name: 'Cost' }).click()
  await field(page, 'Cost Per Person (USD)').fill('15')
  const cost = page.getByRole('switch', { name: 'Cost' })
  await cost.click()
  await cost.click()
  await expect(field(page, 'Cost Per Person (USD)')).toHaveValue('15')
  await cost.click()
  await backToForm(page)

  await press(page, 'Add Questionnaire')
  await page.getByRole('switch', { name: 'Questionnaire' }).click()
  await field(page, 'Question 1').fill('Do you bring a light?')
  await control(page, 'checkbox', 'Required').check()
  await press(page, 'Save')
  await press(page, 'Add Performers')
  await press(page, 'Add')
  await field(page, 'Name :').fill('Amara')
  await press(page, 'Submit')
  await expect(toast(page)).toHaveText('All fields must be filled and emails must be valid.')
  await field(page, 'Email :').fill('amara@vicinora.example')
  await press(page, 'Add')
  await page.getByRole('tab', { name: 'Cost' }).click()
  await press(page, 'NO')
  await field(page, 'Name :').last().fill('The Porch Trio')
  await field(page, 'Email :').last().fill('trio@bands.example')
  await expectAccessible(page)
  await press(page, 'Submit')
  await expect(control(page, 'checkbox', 'The Porch Trio')).toBeChecked()
  await expectAccessible(page)
  await backToForm(page)

  await button(page, 'Create Event').last().click()
  await expect(heading(page, 'Event Preview')).toBeVisible()
  await expect(shown(page, 'Question : Do you bring a light?')).toBeVisible()
  await expectAccessible(page)
  await button(page, 'CONFIRM').dblclick()
  await press(page, 'Done')
  await dialog(page).getByRole('radio', { name: 'Everyone' }).click()
  await dialog(page).getByRole('checkbox', { name: 'Maplewood Makers' }).check()
  await press(page, 'Share Now')
  await expect(heading(page, 'Your Events')).toBeVisible()
  await expect(toast(page)).toHaveText('Your Event will go live shortly.')

  const [event, ...others] = eventsNamed(backend, name)
  expect(others).toEqual([])
  expect(event).toMatchObject({ cost_per_person: '' })
  expect(backend.db.all('SELECT 1 FROM community_share WHERE item_id = ?', event!.event_id)).toHaveLength(1)
  await expect.poll(() => JSON.parse(eventsNamed(backend, name)[0]!.media)).toHaveLength(3)
  const card = page
    .getByRole('button', { name: new RegExp(name) })
    .filter({ visible: true })
    .first()
  await expect(card.locator('img').first()).toHaveAttribute('src', /\/uploads\//)
  await page.goBack()
  await expect(heading(page, 'Event Preview')).toHaveCount(0)
})

test('an edit without changes changes nothing, and an abandoned one leaves the next event an empty form', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  const name = 'Sunday repair café'
  const before = eventsNamed(backend, name)
  await signIn('theo', `/eventdetails/${before.at(-1)!.event_id}`)
  await press(page, 'Edit')
  await expect(field(page, 'Event title*')).toHaveValue(name)
  await expectAccessible(page)
  await press(page, 'Save Changes')
  await press(page, 'CONFIRM')
  await press(page, 'Done')
  await press(page, 'Skip')
  await expect(heading(page, 'Your Events')).toBeVisible()
  const text = '<div>We fix bikes, lamps and toasters together, free of charge.</div>'
  expect(eventsNamed(backend, name)).toEqual([...before.slice(0, -1), { ...before.at(-1), description: text }])

  await page.goto(`/eventdetails/${before.at(-1)!.event_id}`)
  await press(page, 'Edit')
  await field(page, 'Event title*').fill('Monday repair café')
  await page.goBack()
  await press(page, 'STAY')
  await expect(field(page, 'Event title*')).toHaveValue('Monday repair café')
  await press(page, 'Save Changes')
  await press(page, 'CANCEL')
  await press(page, 'EXIT')
  await expect(heading(page, name)).toBeVisible()

  // A look at the settings is no change, so nothing asks.
  await press(page, 'Edit')
  await expect(field(page, 'Event title*')).toHaveValue(name)
  await press(page, 'Add Performers')
  await expect(shown(page, 'No Data found')).toBeVisible()
  await backToForm(page)
  await press(page, 'Back')
  await expect(heading(page, name)).toBeVisible()
  // Whichever way leads to the form of a new event, such as the browser's.
  await openRoute(page, 'CreateEventPage')
  await expect(heading(page, 'Create Event')).toBeVisible()
  await expect(field(page, 'Event title*')).toHaveValue('')
  await press(page, 'Back')
  await expect(heading(page, name)).toBeVisible()
  await press(page, 'Back')
  await startEvent(page)
  await expect(field(page, 'Event title*')).toHaveValue('')
  await expect(button(page, 'Remove photo 1')).toHaveCount(0)
})

test('Amara pays for a category once, through a declined card, a step back, a lost answer and a double tap', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  const name = 'Freelancers’ lunch'
  await signIn('amara')
  await startEvent(page)
  await addMedia(page, 'scenes/pizza-evening.webp')
  await describeEvent(page, name, 'Business & Networking, Premium, $ 5.00')

  const submit = () => button(page, 'Create Event').last().click()
  await submit()
  await expect(heading(page, 'Complete Listing')).toBeVisible()
  await page.goBack()
  await submit()
  await addCard(page, '4000000000000002')
  await expect(heading(page, 'Event Preview')).toBeVisible()
  await press(page, 'CONFIRM')
  await expect(toast(page)).toHaveText('Your card was declined.')
  expect(eventsNamed(backend, name)).toEqual([])

  await press(page, 'Back')
  await expect(field(page, 'Event title*')).toHaveValue(name)
  await submit()
  await savedCard(page).click()
  await press(page, 'Confirm Payment')
  await loseNextAnswer(page, EVENT_APIS.ADD_EVENT)
  await press(page, 'CONFIRM')
  await press(page, 'STAY')
  await button(page, 'CONFIRM').dblclick()
  await expect(dialog(page, 'Success')).toBeVisible()
  await press(page, 'Done')
  await press(page, 'Skip')
  await expect(heading(page, 'Your Events')).toBeVisible()

  expect(eventsNamed(backend, name)).toHaveLength(1)
  const { user_id } = people.amara
  expect(backend.db.all("SELECT amount FROM payment WHERE type = 'event' AND user_id = ?", user_id)).toEqual([
    { amount: 500 },
  ])
})

test('three steps lead to the same preview, past the fee of a paid category', async ({ page, signIn }) => {
  await signIn('ben')
  await openRoute(page, 'eventform1')
  await press(page, 'NEXT')
  await expect(toast(page)).toHaveText('Please select where type.')
  await press(page, 'Online, Create an online event with Vicinora.')
  await field(page, 'Event Link').fill('https://meet.example.com')
  await press(page, 'In Person, Create an In Person event with Vicinora.')
  await field(page, 'Venue Name (Optional)').fill('The barn')
  await field(page, 'Address*').fill('31 Baker Street')
  await field(page, 'Zipcode*').fill('07040')
  await expect(field(page, 'City*')).toHaveValue('Maplewood')
  await field(page, 'City*').fill('Maplewood Village')
  await press(page, 'Online, Create an online event with Vicinora.')
  await expect(field(page, 'Event Link')).toHaveValue('https://meet.example.com')
  await press(page, 'In Person, Create an In Person event with Vicinora.')
  await press(page, 'NEXT')
  await expect(toast(page)).toHaveText('Please describe your event.')
  await press(page, 'Description')
  await dialog(page).getByRole('textbox').fill('Bring your laptop')
  await press(page, 'Submit')
  await expectAccessible(page)
  await press(page, 'NEXT')
  await field(page, 'Event Name*').fill('Freelancers’ table')
  await setTime(page.getByLabel('Start Date*'), at(5, '19:30'))
  await setTime(page.getByLabel('End Date*'), at(5, '22:00'))
  await press(page, 'NEXT')
  await expect(toast(page)).toHaveText('Please select timezone')
  await select(page, 'Select Timezone*', 'America/New_York')
  await press(page, 'NEXT')
  await expect(toast(page)).toHaveText('Please select event privacy')
  await select(page, 'Event Privacy *', 'Private (Only who you share link)')
  await expectAccessible(page)
  await press(page, 'NEXT')
  await field(page, 'Tags').fill('remote work')
  await field(page, 'Tags').press('Enter')
  await press(page, 'Select Category*')
  await dialog(page).getByRole('button', { name: 'Business & Networking' }).click()
  await addPhotos(page, 'honey-jar')
  await expectAccessible(page)
  await press(page, 'NEXT')
  await expect(heading(page, 'Complete Listing')).toBeVisible()
  await addCard(page, '4242424242424242')
  await expect(heading(page, 'Event Preview')).toBeVisible()
  await expect(shown(page, 'remote work')).toBeVisible()
  await expect(shown(page, '31 Baker Street, Maplewood Village, NJ - 07040')).toBeVisible()

  await openRoute(page, 'eventanddealsform1')
  await expectAccessible(page)
  await button(page, 'Event, Create an online or in person event with Vicinora.').click()
  await expect(heading(page, 'Create Event')).toBeVisible()
})
