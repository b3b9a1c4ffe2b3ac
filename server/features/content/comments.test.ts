import { afterEach, beforeEach, expect, test } from 'vitest'
import { startTestBackend, type TestBackend } from '../../testing'
import { people, type Neighbour } from '../accounts/demoPeople'
import { idOfPost } from '../posts/demo/demoPosts'
import {
  addComment,
  countComments,
  listComments,
  publishComment,
  removeComment,
  tellOfComment,
  type StoredComment,
} from './comments'

let server: TestBackend
const [item, otherItem] = ['1001', '1002']

beforeEach(async () => {
  server = await startTestBackend()
})

afterEach(() => server.close())

const add = (name: Neighbour, comment: string, replay_id?: string, itemId = item) =>
  addComment(server.db, 'product', itemId, people[name].user_id, { comment, replay_id }).id

const outline = (comments: StoredComment[]): string =>
  comments.map(({ text, replies }) => (replies.length ? `${text}(${outline(replies)})` : text)).join(' ')

const seenBy = (name?: Neighbour) => outline(listComments(server.db, 'product', item, name && people[name].user_id))

test('comments stand newest first, their replies oldest first, on two levels', () => {
  const first = add('amara', 'a')
  add('theo', 'b')
  add('amara', 'a2', add('theo', 'a1', first))
  add('theo', 'elsewhere', undefined, otherItem)
  expect(seenBy()).toBe('b a(a1 a2)')
  expect(countComments(server.db, 'product', item)).toBe(4)
  expect(() => add('theo', 'astray', first, otherItem)).toThrow('That comment no longer exists.')
})

test("Ben's comments wait for the reviewer, and until then only he sees them", () => {
  const waiting = add('ben', 'hello')
  const reply = add('ben', 'again', waiting)
  expect([seenBy('ben'), seenBy('amara'), seenBy()]).toEqual(['hello(again)', '', ''])
  expect(() => add('amara', 'guessed', waiting)).toThrow('That comment no longer exists.')

  publishComment.run(server, reply)
  expect([seenBy(), countComments(server.db, 'product', item)]).toEqual(['', 0])
  expect(publishComment.choices(server)).toContainEqual({ id: waiting, label: 'Ben Okafor: hello' })
  publishComment.run(server, waiting)
  expect([seenBy(), countComments(server.db, 'product', item)]).toEqual(['hello(again)', 2])
})

test('who is barred from commenting is refused', () => {
  server.db.run("UPDATE user SET user_comment = '2' WHERE user_id = ?", people.amara.user_id)
  expect(() => add('amara', 'no')).toThrow('You are not allowed to comment.')
})

test('an item that is hidden neither shows nor takes comments', () => {
  server.db.run("UPDATE product SET product_status = '0' WHERE product_id = ?", item)
  expect(() => seenBy('ben')).toThrow('This no longer exists.')
  expect(() => add('ben', 'no')).toThrow('This no longer exists.')
})

test('whoever has written in a thread hears of each answer in it', () => {
  const post = idOfPost('Tomato seedlings, free to a good balcony')
  const say = (name: Neighbour, comment: string, replay_id?: string) => {
    const { id } = addComment(server.db, 'post', post, people[name].user_id, { comment, replay_id })
    tellOfComment(server, id)
    return id
  }
  const thread = say('amara', 'Has anybody a spare pot?')
  say('theo', 'Clay or plastic?', thread)
  say('nadia', 'Another thread')
  say('amara', 'Clay, please!', thread)

  const heard = server.outbox.list().flatMap(({ push }) => (push?.payload.body === 'Clay, please!' ? push : []))
  expect(Object.fromEntries(heard.map(({ user_id, payload }) => [user_id, payload.title]))).toEqual({
    [people.ingrid.user_id]: 'Amara Reyes commented on your post',
    [people.theo.user_id]: 'Amara Reyes answered in your conversation',
  })
})

test('only its author deletes a comment, and its replies go with it', () => {
  const comment = add('amara', 'a')
  add('theo', 'a1', comment)
  expect(() => removeComment(server.db, comment, people.theo.user_id)).toThrow('another account')
  removeComment(server.db, comment, people.amara.user_id)
  expect(server.db.all('SELECT 1 FROM comment WHERE item_id = ?', item)).toEqual([])
})
