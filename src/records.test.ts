import { beforeEach, expect, test } from 'vitest'
import { toOutcome, unanswered, type Outcome } from './core/api/answer'
import { endSession } from './core/session/session'
import { updateUserData } from './core/session/userSlice'
import { detailRecords } from './core/store/detailRecords'
import { recordKind } from './core/store/recordKind'
import { keyOf, moment } from './core/store/recordsSlice'
import { setMark } from './core/store/setMark'
import type { UserRecord } from './core/types'
import { createStore } from './store'

interface Post {
  id: string
  title: string
  liked?: boolean
  likes: number
}

const posts = recordKind<Post>('post', { idOf: ({ id }) => id, counts: { liked: 'likes' } })
const post: Post = { id: '1', title: 'Plums', liked: false, likes: 7 }

let store: ReturnType<typeof createStore>['store']
/** The requests so far, each waiting for its answer. */
let sent: { on: boolean; answer: (ok: boolean) => Promise<void> }[]

const logIn = (user_id: string) => store.dispatch(updateUserData({ user_id, access_token: user_id } as UserRecord))
const settle = () => new Promise<void>((resolve) => setTimeout(resolve))
const shown = (copy = post) => posts.withChanges(copy, store.getState().records.changes[keyOf('post', copy.id)])

const send = (on: boolean) =>
  new Promise<{ ok: boolean }>((resolve) => sent.push({ on, answer: (ok) => (resolve({ ok }), settle()) }))
const tap = () => void store.dispatch(setMark(posts, '1', 'liked', !shown().liked, send))

beforeEach(() => {
  store = createStore().store
  sent = []
  logIn('1')
})

test('a mark shows at once in every copy, each with its own count, and in no other record', () => {
  tap()
  expect(shown()).toMatchObject({ liked: true, likes: 8 })
  expect(shown({ ...post, likes: 20 })).toMatchObject({ liked: true, likes: 21 })
  expect(shown({ ...post, liked: true, likes: 8 })).toMatchObject({ liked: true, likes: 8 })
  const other = { ...post, id: '2' }
  expect(shown(other)).toBe(other)
})

test.each([
  [1, [true], true],
  [1, [false], false],
  [2, [true, true], false],
  [2, [true, false], true],
  [2, [false], false],
  [3, [true], true],
  [3, [false], false],
])('%i quick taps with the answers %j end as the server has it', async (taps, answers, liked) => {
  for (let count = 0; count < taps; count++) tap()
  const wanted = taps % 2 === 1
  for (const [index, ok] of answers.entries()) {
    expect(shown().liked).toBe(wanted)
    // With two under way, they could overtake each other.
    expect(sent).toHaveLength(index + 1)
    await sent[index]?.answer(ok)
  }
  expect(sent.map(({ on }) => on)).toEqual([true, false].slice(0, answers.length))
  expect(shown()).toMatchObject({ liked, likes: liked ? 8 : 7 })
})

test('what the server says replaces a mark only if it was asked afterwards', async () => {
  tap()
  const whileSending = moment()
  store.dispatch(posts.arrived([post], whileSending))
  expect(shown().liked).toBe(true)
  await sent[0]?.answer(true)
  store.dispatch(posts.arrived([post], whileSending))
  expect(shown().liked).toBe(true)

  // Taken back on another phone. A copy that was loaded in between follows.
  const [earlier, later] = [moment(), moment()]
  const between = { ...post, liked: true, likes: 8 }
  store.dispatch(posts.arrived([post], later))
  store.dispatch(posts.arrived([between], earlier))
  expect(shown()).toEqual(post)
  expect(shown(between)).toEqual(post)
})

test('a row that doesn’t tell a mark leaves it as it is, and its own count too', async () => {
  tap()
  await sent[0]?.answer(true)
  const { liked: _, ...row } = { ...post, likes: 8 }
  store.dispatch(posts.arrived([row], moment()))
  expect(shown()).toMatchObject({ liked: true, likes: 8 })
  expect(shown(row)).toMatchObject({ liked: true, likes: 8 })
})

test('a removal outlasts an older answer, but not a newer one', () => {
  const isRemoved = () => keyOf('post', '1') in store.getState().records.removed
  const before = moment()
  store.dispatch(posts.removed('1'))
  store.dispatch(posts.arrived([post], before))
  expect(isRemoved()).toBe(true)
  store.dispatch(posts.arrived([post], moment()))
  expect(isRemoved()).toBe(false)
})

test('the next user gets nothing of a change, nor of a mark that is still under way', async () => {
  store.dispatch(posts.changed('1', { title: 'Pears' }))
  tap()
  store.dispatch(endSession())
  logIn('2')
  expect(shown()).toBe(post)

  tap()
  await sent[0]?.answer(true)
  await sent[1]?.answer(false)
  expect(shown()).toEqual(post)
})

test('a page forgets a record that the server refuses, but not one that it can’t reach', async () => {
  let outcome: Outcome<Post> = toOutcome({ status: true, data: post })
  const details = detailRecords(posts, async () => outcome)
  const after = async (next: Outcome<Post>) => {
    outcome = next
    await store.dispatch(details.ask('1'))
    return details.find(store.getState(), '1')
  }
  await after(outcome)
  expect(await after(unanswered('offline'))).toEqual(post)
  expect(await after(toOutcome<Post>({ status: false, data: null, message: 'For members only.' }))).toBeUndefined()
  expect(await after(unanswered('offline'))).toBeUndefined()
})

test('a page has its head start until it has loaded, and keeps the answer to its newest request', async () => {
  const answers: ((title: string) => void)[] = []
  const details = detailRecords(posts, async () => {
    const title = await new Promise<string>((resolve) => answers.push(resolve))
    return toOutcome({ status: true, data: { ...post, title } })
  })
  store.dispatch(details.headStart(post))
  expect(details.findPreview(store.getState(), '1')).toEqual(post)
  expect(details.find(store.getState(), '1')).toBeUndefined()

  const [older, newer] = [store.dispatch(details.ask('1')), store.dispatch(details.ask('1'))]
  answers[1]?.('Newer')
  await newer
  answers[0]?.('Older')
  await older
  store.dispatch(details.headStart(post))
  expect(details.find(store.getState(), '1')?.title).toBe('Newer')
})
