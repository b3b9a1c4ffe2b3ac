/*
 * Puts 20,000 posts into one backend and leaves a second as it stands, then measures on two sides.
 * `use` drives a single page through a tab switch, a like and a scroll, in that order, and gives
 * the four numbers of the browser's side. After that `measure` posts the same feed request
 * straight to both backends, and the time of the full one is held against that of the small one.
 */
import { feedcategoriesApi } from '@/core/api/endpoints'
import type { TestBackend } from '../../../server/testing'
import { addPosts } from '../addPosts'
import { firstContent } from '../landmarks'
import type { Measure } from '../measure'
import type { Phone } from '../Phone'
import { watchRedrawn } from '../redrawn'
import { sampled, timed } from '../sampling'
import { scrolling, shareOfBlanks } from '../scrollFrames'

/** The feed holds a hundred of them, each about so high. */
const size = 20_000
const cardHeight = 460

async function use(phone: Phone) {
  const { page } = phone
  const redrawn = await watchRedrawn(page, { prop: 'post', id: 'post_id' })
  await phone.open('/', firstContent)
  await page.waitForTimeout(3000)

  // Listening starts after the three seconds above, which keeps the requests of the first load
  // out. One entry is pushed for each feed request, and only the length is read.
  const asked: string[] = []
  page.on('request', (request) => void (request.url().endsWith(feedcategoriesApi.FEED_FETCH_FEED) && asked.push('')))
  const openTab = (name: string) =>
    phone.tap(`[role=tab][aria-label="${name}"]`, `[role=tab][aria-label="${name}"][aria-selected=true]`)
  await openTab('Marketplace')
  await page.waitForTimeout(1500)
  const { ms } = await openTab('Home')
  await page.waitForTimeout(1500)

  // Coming back to Home may draw cards too. Without this reset they would count towards the like.
  await redrawn.reset()
  const like = '[aria-label^="Like: "]'
  await phone.tap(`${like}[aria-pressed=false]`, `${like}[aria-pressed=true]`)
  await page.waitForTimeout(1500)
  const cards = await redrawn.count()

  const scroll = await scrolling(phone, [200])
  // Nine gestures of 10 × 460 = 4,600 pass about 90 cards, which stays within the hundred that the
  // feed holds.
  const frames = await scroll({ distance: 10 * cardHeight, gestures: 9, seeksBlanks: true })
  return { asked: asked.length, ms, cards, blank: shareOfBlanks(frames) }
}

/** Leaves the feed and returns, likes a post and scrolls quickly past a hundred of them. On the server, asks among many. */
export const measure: Measure = async (bench) => {
  const [site, small] = [await bench.site(), await bench.backend()]
  addPosts(site, size)
  const person = await site.userRecordOf('ben')
  const { feed } = await sampled({ feed: () => bench.onPhone(site, { person }, use) }, 3)

  const ask = (server: TestBackend) => {
    // Signing in happens once, outside the timed function, so a run times the request alone.
    const fields = { ...server.signIn('ben'), zipcode: '07079', following: 0 }
    return () => timed(() => server.post(feedcategoriesApi.FEED_FETCH_FEED, fields))
  }
  const { many, few } = await sampled({ many: ask(site), few: ask(small) }, 51)
  return [
    { name: 'frames with a missing post', value: feed.blank, unit: '%', atMost: 1 },
    { name: 'cards redrawn for a like', value: feed.cards || NaN, unit: '', atMost: 1 },
    { name: 'feed requests on returning to Home', value: feed.asked, unit: '', atMost: 0 },
    { name: 'returning to Home', value: feed.ms, unit: 'ms', atMost: 600 },
    {
      name: 'the feed among 20,000 posts',
      value: many.ms,
      unit: 'ms',
      against: { name: 'the demo’s', value: few.ms },
      atMost: 2,
    },
  ]
}
