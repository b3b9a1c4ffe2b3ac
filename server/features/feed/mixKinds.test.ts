/*
 * Checks mixKinds on strings in which each letter is an item: "p" is a post, the other letters are
 * the other kinds.
 */
import { expect, test } from 'vitest'
import { mixKinds } from './mixKinds'

test.each([
  ['pppppppp', ['aaa', 'bb', '', 'c'], 'pppapppbppcaba'],
  ['', ['aaa', 'b', 'cc'], 'abcaca'],
  ['ppp', ['a', 'b'], 'pppab'],
  ['pppp', [], 'pppp'],
])('%s with %j', (posts, others, mixed) => {
  const all = mixKinds(
    [...posts],
    others.map((kind) => [...kind]),
  ).join('')
  expect(all).toMatch(new RegExp(`^${mixed}`))
  // The pattern above fixes only the beginning; this finds items that were lost or doubled.
  expect([...all].sort()).toEqual([...posts, ...others.join('')].sort())
})
