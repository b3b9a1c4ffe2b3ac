import { expect, test } from 'vitest'
import type { NumberedMessage } from '@/features/chat/types'
import { joinMessages, stockReply } from './threadRules'

const run = (numbers: number[], _id = '7'): NumberedMessage[] =>
  numbers.map((number) => ({ number, _id: `m${number}`, text: '', createdAt: 0, user: { _id, name: '' }, read: false }))

test.each([
  ['the first', [], [4, 5], [4, 5]],
  ['a new one', [3, 4, 5], [5, 6], [3, 4, 5, 6]],
  ['earlier ones', [4, 5], [2, 3], [2, 3, 4, 5]],
  ['newer ones beyond a gap', [1, 2], [4, 5], [4, 5]],
  ['earlier ones that such a gap has overtaken', [8, 9], [0, 1], [8, 9]],
])('%s arrive', (_, shown, arrived, expected) => {
  expect(joinMessages(run(shown), run(arrived)).map(({ number }) => number)).toEqual(expected)
})

test('messages that were only marked as read change nothing that is shown', () => {
  const shown = run([0, 1])
  expect(joinMessages(shown, run([0, 1]))).toBe(shown)
})

test.each([
  ['buyer', [], 'Hi, is this still available ?'],
  ['buyer', run([0, 1]), ''],
  ['seller', [], ''],
  ['seller', run([0, 1]), 'Yes, it is available'],
  ['seller', [...run([0]), ...run([1], '31')], ''],
  ['seller', run([40, 41]), ''],
])('the stock reply of a %s, case %#', (role, messages, reply) =>
  expect(stockReply(messages, '31', role === 'seller')).toBe(reply),
)
