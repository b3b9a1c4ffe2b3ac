import type { Page } from '@playwright/test'
import { EVENT_APIS } from '@/core/api/endpoints'
import { toLocalFromUtc } from '@/toolkit/rules/dates'
import { people } from '../server/features/accounts/demoPeople'
import { idOfEvent } from '../server/features/events/demo/demoEvents'
import { eventStates, findEvent, updateEvent } from '../server/features/events/events'
import { hashOfCode } from '../server/features/events/performerCode'
import { fromNow, minute } from '../server/time'
import { expect, expectAccessible, loseNextAnswer, openRoute, press, select, tapPush, test, toast } from './harness'
import { button, dialog, field, heading, shown } from './locators'
import { logInAs } from './steps/loginPage'

const pageOf = (name: string) => `/eventdetails/${idOfEvent(name)}`

const cards = (page: Page, name: string) =>
  page.getByRole('button', { name }).filter({ visible: true, hasText: 'Start :' })

test('Amara takes another date, brings two guests, then one, and joins the talk', async ({ page, signIn }) => {
  await signIn('amara')
  await page.getByRole('tab', { name: 'Event' }).click()
  await cards(page, 'Courtyard jazz night').first().click()
  await expect(heading(page, 'Courtyard jazz night')).toBeVisible()
  await expectAccessible(page)
  const dates = page.getByRole('button', { name: /\d\d:\d\d [AP]M E[SD]T$/ })
  const [today, next] = [await dates.nth(0).innerText(), await dates.nth(1).innerText()]
  await dates.nth(1).click()
  await expect(dates.nth(0)).toHaveText(next.replaceAll('\n', ''))
  await expect(dates.nth(1)).toHaveText(today.replaceAll('\n', ''))

  await press(page, 'Join and RSVP')
  await expect(dialog(page, 'Complete Your Registration')).toBeVisible()
  const title = heading(page, 'Complete Your Registration')
  await page.setViewportSize({ width: 320, height: 844 })
  await expect.poll(() => title.evaluate((words) => words.scrollWidth - words.clientWidth)).toBe(0)
  await expectAccessible(page)
  await press(page, 'One more')
  await press(page, 'One more')
  await loseNextAnswer(page, '/addGoing')
  await press(page, 'Confirm')
  await expect(shown(page, "You're going! + 2")).toBeVisible()
  await press(page, 'Edit RSVP')
  await press(page, 'One less')
  await press(page, 'Confirm')
  await expect(shown(page, "You're going! + 1")).toBeVisible()

  await press(page, 'Add comment')
  await expect(heading(page, 'Comments')).toBeVisible()
  await expect(shown(page, 'Comments data not found')).toBeVisible()
  await expectAccessible(page)
  await field(page, 'Write a comment').fill('I bring my trumpet.')
  await press(page, 'Send')
  await press(page, 'Reply: Amara Reyes')
  await field(page, 'Your reply to Amara Reyes').fill('And its mute.')
  await press(page, 'Send')
  await expect(shown(page, 'And its mute.')).toBeVisible()
  await press(page, 'Back')
  await expect(shown(page, 'I bring my trumpet.')).toBeVisible()
  await press(page, 'Back')
  await page.getByRole('tab', { name: 'GOING' }).click()
  await expect(cards(page, 'Courtyard jazz night')).toHaveCount(1)
})

test('Ben joins from a link with his answers, and is told where to come once Theo lets him in', async ({
  page,
  signIn,
  secondBrowser,
}) => {
  const bowl = 'Throw your first bowl'
  const theo = await secondBrowser('theo')
  await signIn('ben', `/Home/eventShare/${idOfEvent(bowl)}`)
  await press(page, 'Join and RSVP')
  await press(page, 'Confirm')
  await expect(toast(page)).toHaveText('Please fill all required fields!')
  await field(page, 'Have you worked with clay before?').fill('Only with sand')
  await expectAccessible(page)
  await press(page, 'Confirm')
  await expect(dialog(page, 'Complete Your Registration')).toBeVisible()
  await press(page, 'Confirm')
  await expect(shown(page, 'Waiting approval')).toBeVisible()
  await expect(shown(page, 'The host shows the address to approved guests')).toBeVisible()
  await expect(shown(page, 'Maplewood, NJ - 07040')).toBeVisible()

  await tapPush(theo, 'Ben Okafor would like to come')
  await expect(heading(theo, bowl)).toBeVisible()
  await press(theo, 'Insights')
  await expect(button(theo, 'Waiting approval: Ben Okafor')).toBeVisible()
  await expectAccessible(theo)
  await theo.getByRole('tab', { name: 'QUESTIONS' }).click()
  await press(theo, 'Ben Okafor')
  await expect(shown(theo, 'Only with sand')).toBeVisible()
  await expectAccessible(theo)
  await press(theo, 'Back')

  await press(theo, 'Waiting approval: Ben Okafor')
  await expect(shown(theo, 'Ans: Only with sand')).toBeVisible()
  await press(theo, 'Submit')
  await expect(toast(theo)).toHaveText('Status cannot be empty.')
  await select(theo, 'Select the status', 'Approve')
  await press(theo, 'Submit')
  await expect(button(theo, 'Waiting approval: Ben Okafor')).toBeHidden()

  await expect(shown(page, '27 Oak Road, Maplewood, NJ - 07040')).toBeVisible()
  await tapPush(page, 'Your RSVP has been approved.')
  await expect(shown(page, 'Approved')).toBeVisible()
  await press(page, 'Going (7)')
  await expect(page.getByRole('tab')).toHaveText([/^APPROVED.*7/, 'NOTGOING'])
  await expect(shown(page, 'Approval pending')).toHaveCount(2)
})

test('a question that the host adds or rewords meanwhile is asked before a guest is let in, who can still call off', async ({
  page,
  signIn,
  secondBrowser,
  backend,
}) => {
  const event_id = idOfEvent('Courtyard jazz night')
  await signIn('ben', `/eventdetails/${event_id}`)
  await press(page, 'Join and RSVP')
  await press(page, 'One more')
  const ask = (...questions: string[]) => {
    const questionnaire = JSON.stringify(questions.map((question) => ({ question, required: '0' })))
    backend.db.update('event', { event_id }, { questionnaire, questionnaire_enable: '1' })
  }
  backend.db.update('event', { event_id }, { user_id: people.theo.user_id, rsvps_require_guest_approval: '1' })
  ask('What do you play?', 'Since when?')
  await press(page, 'Confirm')
  await field(page, 'What do you play?').fill('The spoons')
  await field(page, 'Since when?').fill('Last week')
  await press(page, 'Confirm')
  await expect(dialog(page, 'Complete Your Registration')).toBeVisible()
  ask('Which instrument do you play?', 'Since when?')
  await press(page, 'Confirm')
  await expect(field(page, 'Since when?')).toHaveValue('Last week')
  await expect(shown(page, 'The spoons')).toBeVisible()
  await expectAccessible(page)
  await field(page, 'Which instrument do you play?').fill('Spoons')
  await press(page, 'Confirm')
  await expect(dialog(page, 'Complete Your Registration')).toBeVisible()
  await press(page, 'Confirm')
  await expect(shown(page, 'Waiting approval + 1')).toBeVisible()

  const theo = await secondBrowser('theo')
  await openRoute(theo, 'EventGuestsList', { eventId: event_id })
  await press(theo, 'Waiting approval: Ben Okafor')
  await select(theo, 'Select the status', 'Approve')
  await backend.post(EVENT_APIS.GOING_IN_EVENT, { ...backend.signIn('ben'), event_id, going: '0' })
  await press(theo, 'Submit')
  await expect(toast(theo)).toHaveText('This guest is no longer coming.')
  await press(theo, 'Cancel')
  await expect(button(theo, 'Waiting approval: Ben Okafor')).toBeHidden()
})

test('performers accept an invitation, or say who they are with the host’s code', async ({ page, signIn, backend }) => {
  const porch = 'Poems on the porch'
  const event_id = idOfEvent(porch)
  backend.db.update('event', { event_id }, { code_hash: hashOfCode(event_id, 'PORCH234') })

  await signIn('henry', pageOf(porch))
  await press(page, 'Insights')
  await page.getByRole('tab', { name: 'PARTICIPATE' }).click()
  await expect(shown(page, 'Invited')).toHaveCount(1)

  await signIn('amara', pageOf(porch))
  await press(page, 'No')
  await dialog(page, 'Reject invitation').getByRole('button', { name: 'Back' }).click()
  await press(page, 'Yes')
  await field(page, 'Add performing time and special note for your audience.').fill('At eight')
  await loseNextAnswer(page, EVENT_APIS.ACCEPTINVITATION)
  await dialog(page, 'Accept Note').getByRole('button', { name: 'Save' }).click()
  await expect(dialog(page, 'Accept Note')).toBeHidden()
  await expect(button(page, 'Performers, 2')).toBeVisible()
  await expect(button(page, 'Yes')).toBeHidden()

  await signIn('ben', pageOf(porch))
  await press(page, 'Performing at an event?, Join our performer directory to get noticed by your audience!')
  await field(page, 'Enter performer code').fill('PORCH235')
  await press(page, 'Confirm')
  await expect(toast(page)).toHaveText('Performer code is incorrect')
  await expect(field(page, 'Enter performer code')).toHaveValue('')
  await field(page, 'Enter performer code').fill('porch234')
  await press(page, 'Confirm')
  await press(page, 'Performers, 3')
  await expect(button(page, 'Ben Okafor')).toBeVisible()
  await expect(button(page, 'Ben Okafor').getByLabel('Verified')).toHaveCount(0)
  await expectAccessible(page)
})

test('a host cancels with a reason, which the guests read', async ({ page, signIn, secondBrowser, backend }) => {
  const repairs = 'Sunday repair café'
  const amara = await secondBrowser('amara')
  await signIn('theo', pageOf(repairs))
  await press(page, 'Hosting (2)')
  await expect(button(page, 'Oliver Grant, Co-Host')).toBeVisible()
  await expectAccessible(page)
  await press(page, 'Back')
  await expect(heading(page, 'Host Information')).toBeVisible()
  await expect(page.getByRole('button', { name: /^(Follow|Contact us)/ })).toBeHidden()
  await press(page, 'Cancel event')
  await field(page, 'Reason to cancel?').fill('The garage is flooded.')
  await press(page, 'Cancel Event')
  await expect(shown(page, 'Canceled')).toBeVisible()

  await tapPush(amara, repairs)
  await expect(shown(amara, 'The garage is flooded.')).toBeVisible()
  await expect(shown(amara, 'Canceled')).toBeVisible()
  await press(amara, 'RSVP closed')
  await expect(dialog(amara, 'Event Canceled')).toContainText('This event has been canceled.')
  await press(amara, 'OK')
  await press(amara, 'Back')
  await amara.getByRole('tab', { name: 'Event' }).click()
  await amara.getByRole('tab', { name: 'GOING' }).click()
  await expect(shown(amara, 'Canceled')).toBeVisible()

  // The same, if another device cancels it in the middle of an edit.
  const setState = (state: string) => backend.db.update('event', { event_id: idOfEvent(repairs) }, { state })
  setState(eventStates.approved)
  await press(page, 'Edit')
  await field(page, 'Add Location').fill('31 Baker Street')
  setState(eventStates.cancelled)
  await press(page, 'Save Changes')
  await press(page, 'CONFIRM')
  // It doesn't go live, and there is nothing to share.
  await expect(toast(page)).toHaveText('Your event has been saved.')
  await expect(heading(page, 'Your Events')).toBeVisible()
  const { venue } = findEvent(backend.db, idOfEvent(repairs))!
  expect(JSON.parse(venue)).toMatchObject({ address: '31 Baker Street', venue_name: '' })
})

test('an event that is full until a place is free, or locked, says so, and one that is private opens by its link', async ({
  page,
  signIn,
  backend,
}) => {
  const supper = 'Supper at the long table'
  await signIn('amara', pageOf(supper))
  await press(page, 'Join and RSVP')
  await expect(dialog(page, 'Going')).toContainText('Event full and no empty spots available')
  backend.db.update('event', { event_id: idOfEvent(supper) }, { max_attendance: '500' })
  const registration = dialog(page, 'Complete Your Registration')
  // A press tells what the page knows, and has it look again.
  await expect(async () => {
    if (!(await registration.isVisible())) {
      await press(page, 'OK')
      await press(page, 'Join and RSVP')
    }
    await expect(registration).toBeVisible({ timeout: 2000 })
  }).toPass()
  await page.goto(pageOf('Barn raising weekend'))
  await press(page, 'RSVP closed')
  await expect(dialog(page, 'Event Locked')).toContainText('as it started more than 2 hours ago.')
  await page.goto(pageOf('Surprise party for Walter'))
  await expect(shown(page, 'Type: In Person, private')).toBeVisible()
  await page.goto(pageOf('Glaze test evening'))
  await expect(shown(page, 'No Details Found')).toBeVisible()
  await expect(toast(page)).toBeHidden()
})

test('an event that ends while its page is open takes no more answers', async ({ page, signIn, backend }) => {
  const event = findEvent(backend.db, idOfEvent('Courtyard jazz night'))!
  const inNewYork = (minutes: number) => toLocalFromUtc(fromNow(minutes * minute), undefined, event.timezone)
  updateEvent(backend.db, event, { start_time: inNewYork(-60), end_time: inNewYork(5) })
  await page.clock.install()
  await signIn('ben', pageOf('Courtyard jazz night'))
  await expect(button(page, 'Join and RSVP')).toBeVisible()
  await page.clock.fastForward('10:00')
  await expect(button(page, 'RSVP closed')).toBeVisible()
})

test('a guest who follows a link sees the event after the login', async ({ page, visit, backend }) => {
  await visit(pageOf('Courtyard jazz night'))
  await logInAs(page, 'amara')
  await expect(heading(page, 'Courtyard jazz night')).toBeVisible()
  const views = () =>
    backend.db.all('SELECT 1 FROM event_view WHERE event_id = ? AND user_id = 102', idOfEvent('Courtyard jazz night'))
  await expect.poll(() => views().length).toBe(1)
})
