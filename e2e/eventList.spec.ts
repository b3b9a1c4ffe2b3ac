import type { Page } from '@playwright/test'
import { toLocalFromUtc } from '@/toolkit/rules/dates'
import { people } from '../server/features/accounts/demoPeople'
import { idOfEvent } from '../server/features/events/demo/demoEvents'
import { findEvent, updateEvent } from '../server/features/events/events'
import { fromNow, day } from '../server/time'
import { scroll, scrollingEnds } from './gestures'
import { expect, expectAccessible, holdRequests, openRoute, press, routeInFront, test, toast } from './harness'
import { button, field, shown } from './locators'
import { recordRequests } from './recordRequests'

// Where the neighbourhood is. East of it, its "next Sunday" can be today.
test.use({ timezoneId: 'America/New_York' })

const openTab = (page: Page) => page.getByRole('tab', { name: 'Event', exact: true }).click()
const show = (page: Page, list: string) => page.getByRole('tab', { name: list, exact: true }).click()

test('Amara finds an event by its type, date, category and name', async ({ page, signIn }) => {
  await signIn('amara')
  const requests = recordRequests(page, /allEvent/)
  await openTab(page)
  await expect(shown(page, 'Barn raising weekend')).toBeVisible()
  expect(requests.map(({ tag }) => tag).sort()).toEqual(['1', '2', '3', '7'])
  await expectAccessible(page)

  await press(page, 'Online')
  await expect(shown(page, 'Sourdough, your questions live')).toBeVisible()
  await expect(shown(page, 'Barn raising weekend')).toBeHidden()
  await press(page, 'Reset filters')
  await press(page, 'Date, All')
  await press(page, 'Today')
  await expect(button(page, 'Today')).toHaveAttribute('aria-pressed', 'true')
  await expectAccessible(page)
  await press(page, 'DONE')
  await expect(shown(page, 'Star watching on the hill')).toBeVisible()
  await expect(shown(page, 'Sunday repair café')).toBeHidden()

  await press(page, 'Reset filters')
  await press(page, 'Category')
  await field(page, 'Search ..').fill('busi')
  await press(page, 'Business & Networking')
  await expect(shown(page, 'Traders’ breakfast')).toBeVisible()
  await expect(shown(page, 'Barn raising weekend')).toBeHidden()

  // A search goes through all categories.
  await field(page, 'Search Event').fill('long   table')
  await field(page, 'Search Event').press('Enter')
  await expect(shown(page, 'Supper at the long table')).toBeVisible()
  expect(requests.at(-1)).toMatchObject({ keyword: 'long table', tag: '1' })
  expect(requests.at(-1)).not.toHaveProperty('category_id')
  await show(page, 'GOING')
  await expect(field(page, 'Search Event')).toHaveValue('')
  await show(page, 'ALL')
  await expect(field(page, 'Search Event')).toHaveValue('long table')

  // An empty search is one too, and the box is empty for whoever comes back.
  await field(page, 'Search Event').fill('')
  await field(page, 'Search Event').press('Enter')
  await expect(shown(page, 'Barn raising weekend')).toBeVisible()
  expect(requests.at(-1)).not.toHaveProperty('category_id')
  await field(page, 'Search Event').fill('pizza')
  await page.getByRole('tab', { name: 'Marketplace', exact: true }).click()
  await openTab(page)
  await expect(field(page, 'Search Event')).toHaveValue('')

  await expect(shown(page, 'Barn raising weekend')).toBeHidden()
  await press(page, 'Category, Business & Networking')
  await press(page, 'RESET')
  await expect(shown(page, 'Barn raising weekend')).toBeVisible()
})

test('who finds nothing asks again by a press on the same filter, or on their return', async ({ page, signIn }) => {
  await signIn('marcus')
  await press(page, 'Maplewood, NJ 07040')
  await field(page, 'Zipcode').fill(people.marcus.zipcode)
  await press(page, 'Save Location')
  const requests = recordRequests(page, /allEvent/)
  const firstPages = () => requests.filter((fields) => fields.page === '1').length
  // Who comes back before the lists have arrived waits for those.
  const lists = await holdRequests(page, '/allEvent')
  await openTab(page)
  await expect.poll(lists.count).toBe(4)
  await page.getByRole('tab', { name: 'Marketplace', exact: true }).click()
  await openTab(page)
  await lists.release()
  await expect(shown(page, 'Rowing for beginners')).toBeVisible()
  await press(page, 'Online')
  for (const list of ['GOING', 'SAVED', 'PAST', 'ALL']) {
    await show(page, list)
    await expect(shown(page, 'No events scheduled at the moment.')).toBeVisible()
  }
  expect(firstPages()).toBe(8)
  await page.getByRole('tab', { name: 'Marketplace', exact: true }).click()
  await openTab(page)
  await expect.poll(firstPages).toBe(12)
  await press(page, 'Reset filters')
  await expect(shown(page, 'Rowing for beginners')).toBeVisible()
  await press(page, 'Reset filters')
  await expect.poll(firstPages).toBe(20)
})

test('Amara pages past the first thirty, and saves an event', async ({ page, signIn }) => {
  await signIn('amara')
  const requests = recordRequests(page, /allEvent/)
  await openTab(page)
  await expect(shown(page, 'Barn raising weekend')).toBeVisible()
  await expect(async () => {
    await scroll(page, 3000)
    await expect.poll(() => requests.some(({ tag, page }) => tag === '1' && page === '2'), { timeout: 200 }).toBe(true)
  }).toPass()

  await openTab(page)
  await scrollingEnds(page)
  const name = 'Star watching on the hill'
  await press(page, `Save: ${name}`)
  await expect(button(page, `Remove from saved: ${name}`)).toBeVisible()
  await show(page, 'SAVED')
  await expect(shown(page, name)).toBeVisible()
  await expect(shown(page, 'Rowing for beginners')).toBeVisible()
  await press(page, `Remove from saved: ${name}`)
  await expect(shown(page, name)).toBeHidden()
  await show(page, 'ALL')
  await expect(button(page, `Save: ${name}`)).toBeVisible()
})

test('a link in a card opens outside the app, and not the event', async ({ page, signIn, backend }) => {
  const event = findEvent(backend.db, idOfEvent('Barn raising weekend'))!
  updateEvent(backend.db, event, { description: '<div>See <a href="https://barn.example/plan">the plan</a></div>' })
  await signIn('amara')
  await openTab(page)
  await expect(shown(page, 'the plan')).toBeVisible()
  await expectAccessible(page)
  const [plan] = await Promise.all([page.waitForEvent('popup'), shown(page, 'the plan').click()])
  await plan.close()
  expect(await routeInFront(page)).toMatchObject({ name: 'eventlist' })
})

test.describe('in Los Angeles at 9 PM', () => {
  test.use({ timezoneId: 'America/Los_Angeles' })

  test('"Today" is the day there, and an event in New York keeps its own clock', async ({ page, signIn, backend }) => {
    const today = toLocalFromUtc(fromNow(3 * day), 'YYYY-MM-DD')
    const event = findEvent(backend.db, idOfEvent('Poems on the porch'))!
    updateEvent(backend.db, event, {
      start_date: today,
      start_time: `${today} 19:15:00`,
      end_time: `${today} 23:45:00`,
    })
    await page.clock.install({ time: new Date(`${today}T21:00:00-08:00`) })
    await signIn('amara')
    const requests = recordRequests(page, /allEvent/)
    await openTab(page)
    await press(page, 'Date, All')
    await press(page, 'Today')
    await press(page, 'DONE')
    await expect(shown(page, 'Poems on the porch')).toBeVisible()
    expect(requests.at(-1)).toMatchObject({ today_date: today, select_date: today })
    // In New York, midnight has passed.
    await expect(shown(page, /^Start : .*, 07:15 PM - EXPIRED$/)).toBeVisible()
    // And once it has passed here, too, "Today" is the next day.
    await page.clock.fastForward('03:05:00')
    await expect(shown(page, 'Poems on the porch')).toBeHidden()
    expect(requests.at(-1)).not.toMatchObject({ today_date: today })
  })
})

test('Theo boosts and shares his own events, as far as they are approved and not over', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('theo')
  await openRoute(page, 'usereventlist')
  await expect(shown(page, 'Glaze test evening')).toBeVisible()
  await expect(shown(page, 'Pending')).toBeVisible()
  await expect(button(page, 'Boost: Glaze test evening')).toBeHidden()
  await expectAccessible(page)

  await button(page, 'Boost: Sunday repair café').first().click()
  await expect(toast(page)).toHaveText('Your event has been boosted.')
  await press(page, 'Share with community: Glaze test evening')
  await press(page, 'Skip')
  await expect(toast(page)).toHaveText('Your Event will go live shortly.')
  await press(page, 'Create Event')
  await expect.poll(() => routeInFront(page)).toMatchObject({ name: 'CreateEventPage' })
  await press(page, 'Back')
  // The whole card leads to the event.
  const { x, y } = (await shown(page, 'Pending').boundingBox())!
  await page.mouse.click(x + 4, y + 4)
  await expect.poll(() => routeInFront(page)).toMatchObject({ name: 'eventdetails' })

  const over = { start_time: '2020-01-01 10:00:00', end_time: '2020-01-01 12:00:00' }
  backend.db.update('event', { event_name: 'Sunday repair café' }, over)
  await page.reload()
  await openRoute(page, 'usereventlist')
  await expect(button(page, 'Share with community: Sunday repair café').first()).toBeVisible()
  await expect(button(page, 'Boost: Sunday repair café')).toBeHidden()

  await openRoute(page, 'CreateEventPage', { event_id: idOfEvent('Sunday repair café') })
  await press(page, 'Save Changes')
  await press(page, 'CONFIRM')
  await expect(toast(page)).toHaveText('Your event has been saved.')
})
