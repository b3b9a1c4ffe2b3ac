/*
 * Measures two uses of the Community tab: reading a community with many posts, and choosing a town
 * while creating a community. The site is filled once, and then each sample goes through `read`
 * and `chooseCity` on a phone. Reading yields counts of requests and the share of frames with a
 * missing post, choosing yields the most rows in the document and the time that a search takes.
 */
import { communities } from '../../../server/features/communities/demoCommunities'
import type { TestBackend } from '../../../server/testing'
import { addPosts } from '../addPosts'
import { shellContent } from '../landmarks'
import type { Measure } from '../measure'
import type { Phone } from '../Phone'
import { sampled } from '../sampling'
import { scrolling, shareOfBlanks } from '../scrollFrames'

/**
 * Also sets how far `read` scrolls: 200 / 10 makes 20 gestures of ten cards each, so the new posts
 * last for the whole way.
 */
const shared = 200
const cardHeight = 460
const { makers } = communities

/** Shares many posts into one community. */
function fillCommunity(site: TestBackend) {
  // The call gets a total, not an increase: with 50 posts in the table it gets 250.
  const { length } = site.db.all('SELECT 1 FROM post')
  for (const { post_id: item_id, created_at } of addPosts(site, length + shared)) {
    site.db.insert('community_share', { kind: 'post', item_id, community_id: makers.id, members_only: 0, created_at })
  }
}

/** Opens the Community tab, and scrolls through all that was shared into one of its communities. */
async function read(phone: Phone) {
  const { page } = phone
  await phone.open('/', shellContent)
  const asked: string[] = []
  // Listens only once the app has started, so that its first requests don't count. The body is
  // kept too, since the number of the page stands there.
  page.on('request', (request) => {
    if (request.url().includes('/Community/')) asked.push(`${request.url()} ${request.postData()}`)
  })
  await phone.tap('[role=tab][aria-label="Community"]', '[aria-label^="Open: "] img')
  await page.waitForTimeout(2000)
  const atOpening = asked.length

  await phone.tap(`[aria-label="${makers.name}"]`, '[aria-label="New post"]')
  await page.waitForTimeout(2000)
  // From here on only the requests of the scrolling count, without those for opening the
  // community.
  asked.length = 0
  const scroll = await scrolling(phone, [200])
  const frames = await scroll({ distance: 10 * cardHeight, gestures: shared / 10, seeksBlanks: true })
  // In a multipart body the value follows the name of its field after a line break. Requests
  // without a page number all fall under `undefined`, and so count together as one more page.
  const pages = new Set(asked.map((request) => /name="page"\s+(\d+)/.exec(request)?.[1]))
  // 16 requests for 8 pages give 2 for each, which is over the limit. Five pages or fewer mean
  // that the scrolling didn't get far enough to judge, so the figure becomes NaN and fails.
  return { atOpening, forEachPage: pages.size > 5 ? asked.length / pages.size : NaN, blank: shareOfBlanks(frames) }
}

/** Looks for a town among all of the country's. */
async function chooseCity(phone: Phone) {
  const { page } = phone
  const press = (name: string) => page.getByRole('button', { name }).filter({ visible: true }).first().click()
  await phone.open('/', shellContent)
  await page.getByRole('tab', { name: 'Community' }).click()
  for (const name of ['Create Community', 'Garden & Nature', 'More options', 'Location*']) await press(name)
  await page.getByRole('checkbox', { name: 'United States' }).click()
  await press('Save')
  await press('City, United States')
  await page.getByPlaceholder('Search City').waitFor()

  // Rows come and go during the scrolling, so this looks at each frame and keeps the highest
  // count. A single count at the end would miss the peak.
  await page.evaluate(() => {
    const count = () => document.querySelectorAll('[role=dialog] [role=checkbox]').length
    const watch = () => {
      window.mostRows = Math.max(window.mostRows ?? 0, count())
      requestAnimationFrame(watch)
    }
    watch()
  })
  for (let gesture = 0; gesture < 5; gesture++) {
    await phone.devtools.send('Input.synthesizeScrollGesture', { x: 200, y: 600, yDistance: -5000, speed: 4000 })
  }
  // The clock starts and stops within the page, so the messages between the test and the browser
  // don't add to the time.
  const ms = await page.getByPlaceholder('Search City').evaluate(async (field: HTMLInputElement) => {
    const start = performance.now()
    field.focus()
    // Enters the whole text as one edit, with the input event that typing would bring, rather than
    // letter by letter.
    document.execCommand('insertText', false, 'maplewood, n')
    return (await window.whenShown('[aria-label="Maplewood, NJ"]')) - start
  })
  // A count of 0 would pass the limit although no row was ever seen, so it becomes NaN.
  return { rows: (await page.evaluate(() => window.mostRows)) || NaN, ms }
}

declare global {
  interface Window {
    /** The most cities that were drawn at any time. */
    mostRows: number | undefined
  }
}

export const measure: Measure = async (bench) => {
  const site = await bench.site()
  fillCommunity(site)
  const person = await site.userRecordOf('amara')
  const { reading, choosing } = await sampled(
    {
      reading: () => bench.onPhone(site, { person }, read),
      choosing: () => bench.onPhone(site, { person }, chooseCity),
    },
    3,
  )
  return [
    { name: 'requests when the tab opens', value: reading.atOpening, unit: '', atMost: 4 },
    { name: 'requests for each further page', value: reading.forEachPage, unit: '', atMost: 1 },
    { name: 'frames with a missing post', value: reading.blank, unit: '%', atMost: 1 },
    { name: 'cities drawn at a time', value: choosing.rows, unit: '', atMost: 60 },
    { name: 'finding one of them', value: choosing.ms, unit: 'ms', atMost: 600 },
  ]
}
