/*
 * Measures the Event tab as one person uses it: opening it, switching between its lists, saving an
 * event and scrolling. The demo's events are first copied into the coming months to make a long
 * list. `use` takes all figures in one go on the phone, and its order matters: each count covers
 * only the step before it, and the bookmark is taken back before the scrolling.
 */
import { toLocalFromUtc } from '@/toolkit/rules/dates'
import { insertEvent, type StoredEvent } from '../../../server/features/events/events'
import type { TestBackend } from '../../../server/testing'
import { day, fromNow } from '../../../server/time'
import { shellContent } from '../landmarks'
import type { Measure } from '../measure'
import { ownPictures } from '../ownPictures'
import type { Phone } from '../Phone'
import { watchRedrawn } from '../redrawn'
import { sampled } from '../sampling'
import { scrolling, shareOfBlanks } from '../scrollFrames'

const size = 300
const cardHeight = 210
/** It began three hours ago, and so stands at the top. */
const first = 'Barn raising weekend'

/** Copies of the demo's events, each a day after the one before. */
function addEvents({ db }: TestBackend) {
  const events = db.all<StoredEvent>(`SELECT * FROM event WHERE state = '1' AND event_privacy = '1'`)
  // Counts up to a total of `size`, and goes round the demo's events by the remainder. With 20 of
  // them, copies 20 to 299 are added, and copy 20 is made from event 0.
  for (let copy = events.length; copy < size; copy++) {
    const event = events[copy % events.length]
    // Copy 20 falls 80 days from now and copy 299 falls 359 days from now, so none lands among the
    // past events.
    const date = toLocalFromUtc(fromNow((60 + copy) * day), 'YYYY-MM-DD')
    // An empty table makes the index NaN, and so ends here.
    if (!event) throw new Error('The demo data has no events.')
    const times = { start_date: date, start_time: `${date} 10:00:00`, end_date: date, end_time: `${date} 12:00:00` }
    const media = ownPictures(event.media, copy)
    // The later entries win: the copy gets its own times, id and pictures, and keeps the rest of
    // the original.
    insertEvent(db, { ...event, ...times, event_id: db.newId(), media })
  }
}

async function use(phone: Phone) {
  const { page } = phone
  const redrawn = await watchRedrawn(page, { prop: 'event', id: 'event_id' })
  await phone.open('/', shellContent)

  const asked: string[] = []
  page.on('request', (request) => void (request.url().includes('/Event/') && asked.push(request.url())))
  await phone.tap('[role=tab][aria-label="Event"]', `[aria-label="Save: ${first}"]`)
  await page.waitForTimeout(2000)
  const atOpening = asked.length
  // Ends with `ALL`, where the event to be saved stands.
  for (const name of ['GOING', 'SAVED', 'PAST', 'ALL']) {
    await phone.tap(`[aria-label="${name}"]`, `[aria-label="${name}"][aria-selected=true]`)
    await page.waitForTimeout(500)
  }
  // The limit for this is 0, so the lists must already have what they need from the opening.
  const atChanges = asked.length - atOpening

  await redrawn.reset()
  const [save, remove] = [`[aria-label="Save: ${first}"]`, `[aria-label="Remove from saved: ${first}"]`]
  // The tap waits for the opposite label, and the pause after it leaves time for late redraws.
  await phone.tap(save, remove)
  await page.waitForTimeout(1500)
  // Read before the bookmark is taken back, as that would redraw the card once more.
  const cards = await redrawn.count()
  // The next sample finds it as it was.
  await phone.tap(remove, save)
  await page.waitForTimeout(1500)

  const scroll = await scrolling(phone, [200])
  // 300 / 20 makes 15 gestures of 20 cards, or 4,200 pixels, each.
  const frames = await scroll({ distance: 20 * cardHeight, gestures: size / 20, seeksBlanks: true })
  return { atOpening, atChanges, cards, blank: shareOfBlanks(frames) }
}

/** Opens the Event tab, goes through its lists, saves an event and scrolls quickly past 300 of them. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  addEvents(site)
  const person = await site.userRecordOf('amara')
  const { tab } = await sampled({ tab: () => bench.onPhone(site, { person }, use) }, 3)
  // The saved card itself must be redrawn, so 0 cards means that the watch saw nothing, and
  // becomes NaN.
  return [
    { name: 'requests when the tab opens', value: tab.atOpening, unit: '', atMost: 5 },
    { name: 'requests when its lists change', value: tab.atChanges, unit: '', atMost: 0 },
    { name: 'cards redrawn for a bookmark', value: tab.cards || NaN, unit: '', atMost: 1 },
    { name: 'frames with a missing event', value: tab.blank, unit: '%', atMost: 1 },
  ]
}
