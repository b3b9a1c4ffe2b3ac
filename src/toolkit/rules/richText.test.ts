import { expect, test } from 'vitest'
import { parseRichText, plainText } from './richText'
import { cutRichText, type TextBlock } from './textBlocks'

const lines = (blocks: TextBlock[]) =>
  blocks.map(({ marker, runs }) => (marker ? `${marker} ` : '') + runs.map((run) => run.text).join(''))

test.each([
  ['One\ntwo', ['One\ntwo']],
  ['5 < 6 & 7 > 2', ['5 < 6 & 7 > 2']],
  ['<p>One</p><p>two &amp; <b>three</b></p>', ['One', 'two & three']],
  ['<div>One\n   two<br>three</div>', ['One two\nthree']],
  ['Before<ul><li>a</li><li>b</li></ul>after', ['Before', '• a', '• b', 'after']],
  ['<ol><li><p>a</p></li><li>b</li></ol>', ['1. a', '2. b']],
  ['<p> </p><p><br></p>', []],
  ['<p>Hi<script>steal()</script><style>p{}</style><iframe>x</iframe></p>', ['Hi']],
  ['<svg><a>x</a></svg><unknown>seen</unknown>', ['seen']],
  ['<script>never closed', []],
])('%j reads %j', (html, expected) => expect(lines(parseRichText(html))).toEqual(expected))

test('formats join, and only web pages stay links', () => {
  expect(
    parseRichText('<b>a<i>b</i></b><a href="https://x.example">c&amp;c</a><a href="javascript:alert(1)">d</a>'),
  ).toEqual([
    {
      kind: 'text',
      runs: [
        { text: 'a', bold: true },
        { text: 'b', bold: true, italic: true },
        { text: 'c&c', link: 'https://x.example' },
        { text: 'd' },
      ],
    },
  ])
})

test.each([
  ['<p>One <b>two</b></p>', 7, ['One two'], false],
  ['<p>One <b>two</b></p>', 6, ['One…'], true],
  ['<p>One tw<b>o</b></p>', 6, ['One…'], true],
  ['<p>One two three</p>', 7, ['One two…'], true],
  ['<p>One two</p>', 4, ['One…'], true],
  ['<p>One. Two</p>', 5, ['One…'], true],
  ['<p>One</p><ul><li>two</li></ul>', 3, ['One…'], true],
  ['<p>One</p><ul><li>two</li></ul>', 4, ['One…'], true],
  ['<a href="https://a-long-address.example">&amp;&quot;</a>', 2, ['&"'], false],
  ['🚲🚲🚲', 2, ['🚲🚲…'], true],
])('%j cut after %i characters reads %j', (html, limit, expected, isCut) => {
  const cut = cutRichText(parseRichText(html), limit)
  expect([lines(cut.blocks), cut.isCut]).toEqual([expected, isCut])
})

test.each([
  ['<div>Fresh&nbsp;<b>bread</b></div><ul><li>at<br>seven</li></ul>', 'Fresh bread at seven'],
  ['<div><br></div><p>&nbsp;</p><script>x()</script>', ''],
])('%j is plainly %j', (html, expected) => expect(plainText(html)).toBe(expected))
