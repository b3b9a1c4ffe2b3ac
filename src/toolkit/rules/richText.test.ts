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
  ['<p>Hi<script>if (a<b) steal("</p><b>")</SCRIPT>there</p>', ['Hithere']],
  ['<img src=x onerror=alert(1)>5 < 6 and <3', ['5 < 6 and <3']],
  ['a<!-- <b>hidden</b> -->b <!doctype html>c<!--', ['ab c']],
  ['Caf&eacute; &#8217;&#x1F6B2; &unknown; &frac12;&trade;&nbsp;.', ['Café ’🚲 &unknown; ½™\u00a0.']],
  ['<table><tr><th>a</th> <th>b</th></tr><tr><td></td><td>c</td><td></td></tr></table>', ['a \u2003b', 'c']],
  ['<ul><li>a<li>b</ul></b>c<p>d<p>e</i>', ['• a', '• b', 'c', 'd', 'e']],
])('%j reads %j', (html, expected) => expect(lines(parseRichText(html))).toEqual(expected))

test('formats join, and only web pages stay links', () => {
  expect(
    parseRichText(
      `<b>a<i>b</b></i><A title="a > b" HREF='https://x.example/?a&amp;b'>c&amp;c</A><a href="javascript:alert(1)">d</a>`,
    ),
  ).toEqual([
    {
      kind: 'text',
      runs: [
        { text: 'a', bold: true },
        { text: 'b', bold: true, italic: true },
        { text: 'c&c', link: 'https://x.example/?a&b' },
        { text: 'd' },
      ],
    },
  ])
})

test('help pages alone have pictures and e-mail links', () => {
  const html =
    '<p>a<img alt="b" src="https://x.example/b.png"><img src="data:image/png,x"><img src="javascript:c()">' +
    '<a href="mailto:d@x.example">d</a><a href="javascript:e()">e</a></p>'
  expect(parseRichText(html)).toEqual([{ kind: 'text', runs: [{ text: 'ade' }] }])
  expect(parseRichText(html, true)).toEqual([
    { kind: 'text', runs: [{ text: 'a' }] },
    { kind: 'text', picture: 'https://x.example/b.png', runs: [] },
    { kind: 'text', runs: [{ text: 'd', link: 'mailto:d@x.example' }, { text: 'e' }] },
  ])
})

test('half of an e-mail address or of a name is no link, as texts saved earlier have it', () => {
  const link = (text: string) => `<a href="https://${text}" target="_blank">${text}</a>`
  const html = `<div>${link('anna.smith')}@${link('a.example')}, @${link('anna.bakes')} ${link('b.example')}</div>`
  const [block] = parseRichText(html)
  expect(block!.runs.filter((run) => run.link).map(({ text }) => text)).toEqual(['b.example'])
})

test('a line break between two tags changes nothing', () => {
  const tags = ['<p>a</p>', '<h2>b</h2>', '<blockquote>c</blockquote>', '<ul>', '<li>d</li>', '</ul>', '<p>e</p>']
  expect(parseRichText(tags.join('\n'))).toEqual(parseRichText(tags.join('')))
})

test('an empty line between paragraphs stays', () => {
  const html = '<div><br></div><p>a</p>\n<p>b</p><div><b><br></b></div><br><p>c</p><ul><li><br></li><li>d</li></ul><br>'
  expect(parseRichText(html).map(({ runs, isSpaced }) => [runs[0]?.text, isSpaced])).toEqual([
    ['a', undefined],
    ['b', undefined],
    ['c', true],
    ['d', undefined],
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

test('a text made to hold it up is read at once', () => {
  const start = performance.now()
  for (const piece of ['<a ', '<a"', "<a='", '<!', '<!--', '&#', '<script>', '<script></script>', '<li>', '<b></i>'])
    parseRichText(piece.repeat(10_000))
  expect(performance.now() - start).toBeLessThan(2000)
})
