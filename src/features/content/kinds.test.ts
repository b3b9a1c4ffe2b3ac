import { expect, test } from 'vitest'
import { codeOf, kindOf } from './kinds'

test.each([
  ['FeedItemType', '2', 'event'],
  ['BoostType', '2', 'job'],
  ['FeedItemType', undefined, 'post'],
  ['FeedItemType', '7', undefined],
  ['UploadPostType', 4, 'product'],
  ['UploadPostType', undefined, undefined],
] as const)('in %s, %s is %s', (list, code, kind) => {
  expect(kindOf(list, code)).toBe(kind)
})

test('one kind has another code in each list', () => {
  expect([codeOf('FeedItemType', 'job'), codeOf('SharePostType', 'job'), codeOf('BoostType', 'job')]).toEqual([
    '11',
    '5',
    '2',
  ])
})
