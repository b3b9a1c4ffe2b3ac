import { expect, test } from 'vitest'
import { suggestionLines } from './suggestionLines'

test.each([
  [
    '[{"text":"ten","position":"10"},{"text":"two","position":2},{"text":"one","position":"1st"}]',
    ['one', 'two', 'ten'],
  ],
  ['null', []],
  ['{"text":"no list"}', []],
  ['[broken', []],
  [undefined, []],
])('%s lists %j', (json, texts) => {
  expect(suggestionLines(json).map(({ text }) => text)).toEqual(texts)
})
