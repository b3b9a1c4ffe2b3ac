/*
 * Measures the list of deals as one person uses it: opening it, switching between its lists,
 * saving a deal and scrolling. The demo's deals are first copied until there are enough for a long
 * scroll. `use` then takes all figures in one go on the phone, and its order matters: requests are
 * counted from one point to the next, and redraws only around the bookmark.
 */
import { openDeals } from '../../../e2e/steps/dealPage'
import { optionsOf, setOptions, type StoredDeal } from '../../../server/features/deals/deals'
import type { TestBackend } from '../../../server/testing'
import { ago, hour } from '../../../server/time'
import { firstContent } from '../landmarks'
import type { Measure } from '../measure'
import { ownPictures } from '../ownPictures'
import type { Phone } from '../Phone'
import { watchRedrawn } from '../redrawn'
import { sampled } from '../sampling'
import { scrolling, shareOfBlanks } from '../scrollFrames'

const size = 200
const cardHeight = 200
/**
 * Matches whichever visible deal isn't saved yet, so a sample needn't undo the bookmark of the one
 * before.
 */
const unsaved = '[aria-label^="Save: "]:visible'

/** Copies of the demo's deals, each an hour older than the one before. */
function addDeals({ db }: TestBackend) {
  const deals = db.all<StoredDeal>(`SELECT * FROM deal WHERE deals_status = '1' AND exp_date > ?`, new Date())
  // Starts at the number of deals there are, so that `size` is the total: with 12 of them, copies
  // 12 to 199 are added, and copy 12 is made from deal 0.
  for (let copy = deals.length; copy < size; copy++) {
    const deal = deals[copy % deals.length]
    // Without any deals, `copy % 0` is NaN and finds nothing.
    if (!deal) throw new Error('The demo data has no deals.')
    const deals_id = db.newId()
    const media = ownPictures(deal.media, copy)
    db.insert('deal', { ...deal, deals_id, media, created_at: ago(copy * hour) })
    // Options are kept by the id of their deal, so each copy needs its own set.
    const options = optionsOf(db, deal.deals_id)
    setOptions(
      db,
      deals_id,
      options.map((option) => ({ ...option, discount_percentage: Number(option.discount_percentage) })),
    )
  }
}

async function use(phone: Phone) {
  const { page } = phone
  const redrawn = await watchRedrawn(page, { prop: 'deal', id: 'deals_id' })
  await phone.open('/', firstContent)

  const asked: string[] = []
  page.on('request', (request) => void (request.url().includes('/Deals/') && asked.push(request.url())))
  await openDeals(page)
  await page.locator(unsaved).first().waitFor()
  await page.waitForTimeout(2000)
  const atOpening = asked.length
  // Ends with `All`, so that the saving and scrolling below happen in the full list.
  for (const name of ['Saved', 'My Deals', 'All']) {
    await phone.tap(`[aria-label="${name}"]`, `[aria-label="${name}"][aria-selected=true]`)
    await page.waitForTimeout(500)
  }
  const atChanges = asked.length - atOpening

  // Drops the redraws from opening and switching, so that only those from the bookmark are
  // counted.
  await redrawn.reset()
  await phone.tap(unsaved, '[aria-label^="Remove from saved: "]')
  await page.waitForTimeout(1500)
  const cards = await redrawn.count()

  const scroll = await scrolling(phone, [200])
  // 200 / 20 makes 10 gestures of 20 cards, or 4,000 pixels, each.
  const frames = await scroll({ distance: 20 * cardHeight, gestures: size / 20, seeksBlanks: true })
  return { atOpening, atChanges, cards, blank: shareOfBlanks(frames) }
}

/** Opens the deals, goes through their lists, saves a deal and scrolls quickly past 200 of them. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  addDeals(site)
  const person = await site.userRecordOf('amara')
  const { tab } = await sampled({ tab: () => bench.onPhone(site, { person }, use) }, 3)
  // Saving must redraw at least the card itself, so 0 cards means that the watch saw nothing, and
  // becomes NaN.
  return [
    // Three lists and the categories.
    { name: 'requests when the tab opens', value: tab.atOpening, unit: '', atMost: 4 },
    { name: 'requests when its lists change', value: tab.atChanges, unit: '', atMost: 0 },
    { name: 'cards redrawn for a bookmark', value: tab.cards || NaN, unit: '', atMost: 1 },
    { name: 'frames with a missing deal', value: tab.blank, unit: '%', atMost: 1 },
  ]
}
