import { expect, test } from 'vitest'
import { publishedCount, shownComments } from '../shownComments'
import type { Comment } from '../types'
import { withEdits, type Edits } from './withEdits'

const comment = (
  id: string,
  replies: Comment[] = [],
  state: Comment['state'] = 'published',
  user_id = 'other',
): Comment => ({
  id,
  author: { user_id, first_name: '', profile: '', isVerified: false, isPremium: false },
  text: id,
  state,
  created_at: '',
  replies,
})

const outline = (comments: Comment[]): string =>
  comments.map(({ id, replies }) => (replies.length ? `${id}(${outline(replies)})` : id)).join(' ')

const added = (id: string, parentId = '', at = 2) => ({ comment: comment(id), parentId, at })

test.each<[string, Partial<Edits>, string]>([
  ['new comments come first, the newest on top', { added: [added('x'), added('y')] }, 'y x a(a1) b'],
  ['replies come last', { added: [added('x', 'a'), added('y', 'a'), added('z', 'b')] }, 'a(a1 x y) b(z)'],
  ['a new comment takes replies', { added: [added('x'), added('y', 'x')] }, 'x(y) a(a1) b'],
  ['what a later list holds is not doubled', { added: [added('b'), added('a1', 'a')] }, 'a(a1) b'],
  ['what a later list no longer holds has been deleted', { added: [added('x', '', 0), added('y', 'a', 0)] }, 'a(a1) b'],
  ['a comment goes with its replies', { added: [added('x', 'a')], removed: ['a'] }, 'b'],
  ['a reply goes alone', { removed: ['a1'] }, 'a b'],
])('%s', (_, edits, expected) => {
  const loaded = { comments: [comment('a', [comment('a1')]), comment('b')], askedAt: 1 }
  expect(outline(withEdits(loaded, { added: [], removed: [], ...edits }))).toBe(expected)
})

test('a pending comment is shown to its author alone, hides its replies from others, and is not counted', () => {
  const comments = [
    comment('mine', [comment('answer')], 'pending', 'me'),
    comment('theirs', [comment('hidden')], 'pending'),
    comment('refused', [], 'hidden', 'me'),
    comment('open', [comment('yes'), comment('waiting', [], 'pending', 'me'), comment('not', [], 'pending')]),
  ]
  expect(outline(shownComments(comments, 'me'))).toBe('mine(answer) open(yes waiting)')
  expect(outline(shownComments(comments))).toBe('open(yes)')
  expect(publishedCount(comments)).toBe(2)
})
