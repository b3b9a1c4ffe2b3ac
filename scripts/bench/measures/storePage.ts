/*
 * Measures one store's page with 350 listings: the requests it makes when opened and when its tabs
 * are chosen, and the frames that lack a product during a quick scroll. The listings are written
 * once, before any phone opens the site, and the samples then share them. Within a visit the order
 * matters: requests are counted from the opening on, and the last tab chosen is the one that gets
 * scrolled.
 */
import { people } from '../../../server/features/accounts/demoPeople'
import type { TestBackend } from '../../../server/testing'
import { ago, hour } from '../../../server/time'
import { productTile, shellContent } from '../landmarks'
import type { Measure } from '../measure'
import { ownPictures } from '../ownPictures'
import type { Phone } from '../Phone'
import { sampled } from '../sampling'
import { scrolling, shareOfBlanks } from '../scrollFrames'

/** The scrolling ends before the list does: beside its last product there may be nothing. */
const [size, scrolled] = [350, 300]
const rowHeight = 196

/** Gives Theo as many products, each an hour older than the one before. */
function fillStore({ db }: TestBackend) {
  const { user_id } = people.theo
  const listings = db.all<Record<string, string>>(
    `SELECT * FROM product WHERE user_id = ? AND product_status = '1' AND deleted_at IS NULL`,
    user_id,
  )
  // Counting starts at the number of listings already there, so with 12 of them, copies 12 to 349
  // bring the total to 350.
  for (let copy = listings.length; copy < size; copy++) {
    const listing = listings[copy % listings.length]
    const media = ownPictures(listing?.media ?? '[]', copy)
    db.insert('product', { ...listing, product_id: db.newId(), media, created_at: ago(copy * hour) })
  }
}

const pageOfTheo = 'Lindqvist Stoneware'
const chosen = (tab: string) => `[role=tab][aria-label="${tab}"][aria-selected=true]`

async function use(phone: Phone) {
  const { page } = phone
  await phone.open('/', shellContent)
  await phone.tap('[role=tab][aria-label="Pages"]', `[aria-label="${pageOfTheo}"]`)
  await page.waitForTimeout(3000)

  const asked: string[] = []
  // Listens only now, so that what the list of pages loaded is not counted.
  page.on('request', (request) => {
    if (['xhr', 'fetch'].includes(request.resourceType())) asked.push(request.url())
  })
  const { ms } = await phone.tap(`[aria-label="${pageOfTheo}"]`, chosen('About'))
  await page.waitForTimeout(2000)
  // Kept as a number, because the loop below empties the array.
  const atOpening = asked.length

  const notOnce: string[] = []
  const tabs = ['Workshop', 'Event', 'Feed', 'Deals', 'Jobs', 'Store']
  // The round is also the number of requests expected of a tab: one at the first choice, none on
  // return. A tab can thus be noted twice.
  for (const round of [1, 0]) {
    for (const tab of tabs) {
      asked.length = 0
      await phone.tap(`[role=tab][aria-label="${tab}"]:visible`, chosen(tab))
      await page.waitForTimeout(1000)
      if (asked.length !== round) notOnce.push(tab)
    }
  }

  await page.locator(productTile).first().waitFor()
  const scroll = await scrolling(phone, [100, 290])
  // The header's many buttons would pass for a list that lacks its rows.
  await scroll({ distance: 600, gestures: 1, seeksBlanks: false })
  const hasHeader = await page.locator(chosen('Store')).evaluate((tab) => tab.getBoundingClientRect().bottom > 0)
  // Ten gestures of 15 rows, 2,940 points apiece, pass 150 rows of two products, which makes 300.
  const frames = await scroll({ distance: 15 * rowHeight, gestures: scrolled / 2 / 15, seeksBlanks: true })
  return { ms, atOpening, notOnce: notOnce.length, blank: hasHeader ? NaN : shareOfBlanks(frames) }
}

/** Opens a store from its card, goes through its tabs, and scrolls quickly past 300 products. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  fillStore(site)
  const person = await site.userRecordOf('amara')
  const { store } = await sampled({ store: () => bench.onPhone(site, { person }, use) }, 3)
  // Zero requests would pass the limit though nothing was measured, so it becomes no number.
  return [
    { name: 'requests for the header and first tab', value: store.atOpening || NaN, unit: '', atMost: 4 },
    { name: 'tabs not loaded once, when first chosen', value: store.notOnce, unit: '', atMost: 0 },
    { name: 'frames with a missing product', value: store.blank, unit: '%', atMost: 1 },
  ]
}
