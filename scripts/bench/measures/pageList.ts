/*
 * Fills one backend up to 300 business pages, and measures the tab that lists them and the request
 * behind it. `use` keeps two records of requests with different spans: that of the settings runs
 * from before the tab opens to the end, while that of the posts is emptied before the scroll. In
 * between it saves a page and counts the redrawn cards. The server's part times the same search on
 * the filled backend and on a small one.
 */
import { productApi, settingsApi } from '@/core/api/endpoints'
import type { StoredPage } from '../../../server/features/business/pages'
import type { TestBackend } from '../../../server/testing'
import { ago, hour } from '../../../server/time'
import { shellContent } from '../landmarks'
import type { Measure } from '../measure'
import type { Phone } from '../Phone'
import { watchRedrawn } from '../redrawn'
import { sampled, timed } from '../sampling'
import { scrolling, shareOfBlanks } from '../scrollFrames'

const size = 300
const cardHeight = 184
const unsaved = '[aria-label^="Save: "]:visible'

/** Copies of the demo's business pages, each with an owner of its own. */
function addPages({ db }: TestBackend) {
  const pages = db.all<StoredPage>(`SELECT * FROM shop WHERE status = '1'`)
  // Starts at the number of pages found, so that those and the copies make 300 together. The
  // remainder goes round the originals: with 8 found, copy 8 repeats the first.
  for (let copy = pages.length; copy < size; copy++) {
    const page = pages[copy % pages.length]
    if (!page) throw new Error('The demo data has no business pages.')
    const user_id = db.newId()
    const owner = db.get<{ email: string }>('SELECT * FROM user WHERE user_id = ?', page.user_id)
    // The owner's row is copied under the new id, which the shop below refers to as well. Building
    // the email from that id gives each copy a different one.
    db.insert('user', { ...owner, user_id, email: `${user_id}@copies.example` })
    // At an address of its own, a picture is fetched and decoded like any other.
    const profile = page.profile && `${page.profile}?${copy}`
    db.insert('shop', { ...page, shop_id: db.newId(), user_id, profile, created_at: ago(copy * hour) })
  }
}

async function use(phone: Phone) {
  const { page } = phone
  const redrawn = await watchRedrawn(page, { prop: 'shop', id: 'shop_id' })
  await phone.open('/', shellContent)
  // What Home asks for comes first.
  await page.waitForTimeout(3000)

  const asked: string[] = []
  page.on('request', (request) => void (request.method() === 'POST' && asked.push(new URL(request.url()).pathname)))
  const settings: string[] = []
  page.on('request', (request) => void (request.url().includes(settingsApi.SETTINGS) && settings.push(request.url())))
  await phone.tap('[role=tab][aria-label="Pages"]', '[aria-label^="Save: "]')
  await page.waitForTimeout(2000)

  // Opening the tab has drawn cards already; they must not count towards the bookmark.
  await redrawn.reset()
  await phone.tap(unsaved, '[aria-label^="Remove from saved: "]')
  await page.waitForTimeout(1500)
  const cards = await redrawn.count()
  // Drops what opening the tab and saving have sent, so that only requests made during the scroll
  // remain. `settings` is left as it is.
  asked.length = 0

  const scroll = await scrolling(phone, [200])
  // A gesture passes 20 cards, 20 × 184 = 3,680, and 300 / 20 = 15 gestures reach through the
  // list.
  const frames = await scroll({ distance: 20 * cardHeight, gestures: size / 20, seeksBlanks: true })
  // Scrolling on may ask for further pages of the list itself. Those are taken out, and any other
  // post counts as sent by a card.
  const ofCards = asked.filter((path) => !path.endsWith(productApi.SEARCH_SHOPS))
  return { ofCards: ofCards.length, settings: settings.length, cards, blank: shareOfBlanks(frames) }
}

/** Opens the Pages tab, saves a page and scrolls quickly past 300 of them. On the server, they are held against the demo's. */
export const measure: Measure = async (bench) => {
  const [site, small] = [await bench.site(), await bench.backend()]
  addPages(site)
  const person = await site.userRecordOf('ben')
  const { tab } = await sampled({ tab: () => bench.onPhone(site, { person }, use) }, 3)

  const pageOf = (server: TestBackend) => {
    const fields = { ...server.signIn('ben'), page: 1, zipcode: '07079', miles: 100, type: 0 }
    return () => timed(() => server.post(productApi.SEARCH_SHOPS, fields))
  }
  const { many, few } = await sampled({ many: pageOf(site), few: pageOf(small) }, 101)
  return [
    { name: 'requests that store cards send', value: tab.ofCards, unit: '', atMost: 0 },
    { name: 'requests for the settings', value: tab.settings, unit: '', atMost: 1 },
    { name: 'cards redrawn for a bookmark', value: tab.cards || NaN, unit: '', atMost: 1 },
    { name: 'frames with a missing store', value: tab.blank, unit: '%', atMost: 1 },
    {
      name: 'a page of 300 stores',
      value: many.ms,
      unit: 'ms',
      against: { name: 'the demo’s', value: few.ms },
      atMost: 2,
    },
  ]
}
