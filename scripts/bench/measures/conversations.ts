/*
 * Measures what a short and a long conversation cost the app, in three passes over one site that
 * is filled beforehand. The first times how long each thread takes to open. The second goes
 * through the app once, and counts the messages that arrive, the scripts that load early, and what
 * typing sends and redraws. The third scrolls through the long thread and looks for blank frames.
 * Where a pass couldn't observe what it needs, its figure is NaN and so fails.
 */
import { TestConversation } from '@/testing/TestConversation'
import { firstContent } from '../landmarks'
import type { Measure } from '../measure'
import type { Phone } from '../Phone'
import { sampled } from '../sampling'
import { scrolling, shareOfBlanks } from '../scrollFrames'

const chatButton = '[aria-label^="Chat"]'
/**
 * The commas on both sides keep `Message 20` from matching a row with `Message 200`.
 */
const rowWith = (text: string) => `[role=button][aria-label*=", ${text}, "]`
const thread = '[role=log]'

/** Keeps what the page and the chat database say to each other. */
function overhear({ page }: Phone) {
  const frames = { sent: [] as string[], received: [] as string[] }
  page.on('websocket', (socket) => {
    socket.on('framesent', ({ payload }) => frames.sent.push(String(payload)))
    socket.on('framereceived', ({ payload }) => frames.received.push(String(payload)))
  })
  return frames
}

interface Fiber {
  child?: Fiber
  sibling?: Fiber
  memoizedProps?: { message?: unknown }
  memoizedState?: unknown
  updateQueue?: unknown
}

/** Runs in the page. Counts the bubbles that React draws again from now on: each drawing gives one new hook state. */
function countRedraws() {
  // Playwright sends this function to the page as source text, so it can't use any value from this
  // module.
  const root = document.getElementById('root') as unknown as Record<string, { stateNode: { current: Fiber } }>
  // React ends the name of this property with random characters, hence the search by its
  // beginning.
  const container = root[Object.keys(root).find((key) => key.startsWith('__reactContainer')) ?? '']
  // Goes no deeper once a component has a `message`, and takes its update queue as the mark of
  // that drawing. Siblings are followed in either case.
  const bubblesOf = (fiber?: Fiber): unknown[] =>
    fiber
      ? [...(fiber.memoizedProps?.message ? [fiber.updateQueue] : bubblesOf(fiber.child)), ...bubblesOf(fiber.sibling)]
      : []
  // React swaps between two trees as it commits, so `current` has to be read anew each time.
  const bubbles = () => bubblesOf(container?.stateNode.current)
  const before = new Set(bubbles())
  // Compares objects by identity: a bubble that wasn't drawn again still has the same queue. If
  // all queues were null, the set would hold one entry, so fewer than two marks mean that nothing
  // can be told apart.
  return () => (before.size > 1 ? bubbles().filter((state) => !before.has(state)).length : NaN)
}

/** What the chat costs the app. Ben has two conversations, of 20 and of 1,000 messages. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  const rooms = { short: ['theo', 20], long: ['ingrid', 1000] } as const
  for (const [seller, count] of Object.values(rooms)) {
    const talk = new TestConversation(site, seller, 'ben')
    // Odd numbers are Ben's and even ones the seller's. The last number, 20 or 1000, later finds
    // the row in the list.
    for (let n = 1; n <= count; n++) talk.say(n % 2 ? 'ben' : seller, `Message ${n}`, { seen: true })
  }
  const person = await site.userRecordOf('ben')

  const openThread = async (phone: Phone, count: number) => {
    await phone.tap(chatButton, rowWith(`Message ${count}`))
    await phone.page.waitForTimeout(600) // or the next tap counts as the second half of a double tap
    return phone.tap(rowWith(`Message ${count}`), thread)
  }
  // The time is that of the last tap in `openThread`. Starting the app and opening the list stay
  // out of it.
  const timeThread = (count: number) => () =>
    bench.onPhone(site, { person }, (phone) => phone.open('/', firstContent).then(() => openThread(phone, count)))
  const { short, long } = await sampled({ short: timeThread(20), long: timeThread(1000) }, 5)

  const counts = await bench.onPhone(site, { person }, async (phone) => {
    const { page } = phone
    // Before `open`, as the page reports only the sockets and responses that come after the
    // listeners are there.
    const frames = overhear(phone)
    const scripts: Promise<[string, string]>[] = []
    page.on('response', (response) => {
      if (response.url().endsWith('.js')) scripts.push(response.text().then((code) => [response.url(), code]))
    })
    // Counts messages by their `createdAt`. Joining the frames first also finds one that is split
    // between two of them.
    const messagesRead = () => frames.received.join('').split('"createdAt"').length - 1

    const { ms } = await phone.open('/', firstContent)
    // Two conversations need at least one message each. The second after that lets any surplus
    // arrive: 20 messages in all would give 10 for each conversation.
    while (messagesRead() < 2) await page.waitForTimeout(200)
    await page.waitForTimeout(1000)
    const perConversation = messagesRead() / 2

    // Tells the client's scripts by an error text within their code, which works whatever the
    // files are called.
    const withClient = (await Promise.all(scripts)).filter(([, code]) => code.includes('FIREBASE FATAL ERROR'))
    const askedAt = await page.evaluate(
      (urls) => urls.map((url) => performance.getEntriesByName(url)[0]?.startTime ?? 0),
      withClient.map(([url]) => url),
    )
    // Counts the scripts requested before the first content was there. If none was recognised, 0
    // would pass without proof, hence NaN.
    const early = askedAt.length ? askedAt.filter((start) => start < ms).length : NaN

    await openThread(phone, 1000)
    await page.waitForTimeout(1000)
    // The counter stays in the page behind this handle, so that it can compare the bubbles after
    // the typing with those from before.
    const redraws = await page.evaluateHandle(countRedraws)
    const before = frames.sent.length
    await page.locator('textarea').pressSequentially('Is Saturday all right?')
    // A bare 0 only keeps the connection alive.
    const written = frames.sent.slice(before).filter((frame) => frame !== '0').length
    return { perConversation, early, written, redrawn: await redraws.evaluate((count) => count()) }
  })

  const { reading } = await sampled(
    {
      reading: () =>
        bench.onPhone(site, { person }, async (phone) => {
          await phone.open('/', firstContent)
          await openThread(phone, 1000)
          await phone.page.waitForTimeout(1000)
          const scroll = await scrolling(phone, [200])
          const frames = await scroll({ distance: -2000, gestures: 10, seeksBlanks: true })
          // With 100 messages or fewer in the document, the scrolling brought in too few older
          // ones for a lack of blanks to mean anything.
          const shown = await phone.page.getByText(/^Message \d+$/).count()
          return { blank: shown > 100 ? shareOfBlanks(frames) : NaN }
        }),
    },
    3,
  )

  const against = { name: 'one of 20', value: short.ms }
  return [
    { name: 'a thread of 1,000 opens', value: long.ms, unit: 'ms', against, atMost: 2 },
    { name: 'frames with a missing message', value: reading.blank, unit: '%', atMost: 1 },
    { name: 'messages read for a row of the lists', value: counts.perConversation, unit: '', atMost: 1 },
    { name: 'chat requests while typing', value: counts.written, unit: '', atMost: 0 },
    { name: 'bubbles drawn again while typing', value: counts.redrawn, unit: '', atMost: 0 },
    { name: 'scripts of the chat’s client at the start', value: counts.early, unit: '', atMost: 0 },
  ]
}
