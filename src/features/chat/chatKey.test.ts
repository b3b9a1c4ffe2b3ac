import { expect, test } from 'vitest'
import { chatKey, otherParty, readChatKey } from './chatKey'

test('a key is read as it was made', () => {
  const parties = { productId: '12', sellerId: '7', buyerId: '31' }
  expect(chatKey(parties)).toBe('12-7-31')
  expect(readChatKey('12-7-31')).toEqual(parties)
})

test.each(['', '12-7', '12-7-31-4', '12--31', '12-7-31/MESSAGES', '../12-7-31', '12-7-31\n', ['12-7-31'], undefined])(
  '%j is no key',
  (key) => expect(readChatKey(key)).toBeNull(),
)

test.each([
  ['12-7-31', '7', '31'],
  ['12-7-31', '31', '7'],
  ['12-7-31', '12', null],
  ['12-7-7', '7', null],
  ['7-31', '7', null],
])('in %s, user %s talks to %s', (key, user, other) => expect(otherParty(key, user)).toBe(other))
