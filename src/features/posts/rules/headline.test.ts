import { expect, test } from 'vitest'
import { parseRichText } from '@/toolkit/rules/richText'
import { longestTitle, withHeadline } from './headline'

const long = 'word '.repeat(longestTitle / 5)

test.each([
  ['<p>Bake sale</p><p>On Sunday</p>', ['Bake sale']],
  ['<p>Bake <i>sale</i><br>On Sunday</p>', ['Bake ', 'sale']],
  ['Bake sale\nOn Sunday', ['Bake sale']],
  ['Does anybody have a ladder?', ['Does anybody have a ladder?']],
  [`<p>${long}and more</p><p>On Sunday</p>`, []],
  ['<ul><li>Bread</li></ul>', []],
  ['', []],
])('of %j, only the first line is bold', (title, expected) => {
  const runs = withHeadline(parseRichText(title)).flatMap((block) => block.runs)
  expect(runs.flatMap(({ text, bold }) => (bold ? [text] : []))).toEqual(expected)
  expect(runs.map(({ text }) => text).join('')).toBe(
    parseRichText(title)
      .flatMap((block) => block.runs)
      .map(({ text }) => text)
      .join(''),
  )
})
