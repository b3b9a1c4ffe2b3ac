/*
 * Runs findCircles on small graphs with one-letter nodes, so that a joined path reads as a word:
 * "aba" leaves a and comes back.
 */
import { expect, test } from 'vitest'
import { findCircles } from './findCircles'

test.each([
  ['two ways to one file are no circle', { a: ['b', 'c'], b: ['d'], c: ['d'] }, []],
  ['a circle is told without the way to it', { a: ['b'], b: ['c'], c: ['d'], d: ['b'] }, ['bcdb']],
  ['separate circles are each told once', { a: ['b', 'b'], b: ['a'], c: ['d', 'a'], d: ['c'] }, ['aba', 'cdc']],
])('%s', (_, graph, circles) => {
  expect(findCircles(new Map(Object.entries(graph))).map((circle) => circle.join(''))).toEqual(circles)
})
