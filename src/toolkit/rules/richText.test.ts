import { expect, test } from 'vitest'
import { parseRichText } from './richText'

const text = (html: string) =>
  parseRichText(html).map(({ marker, runs }) => (marker ? `${marker} ` : '') + runs.map((run) => run.text).join(''))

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
])('%j reads %j', (html, expected) => expect(text(html)).toEqual(expected))

test('formats join, and only web pages stay links', () => {
  expect(parseRichText('<b>a<i>b</i></b><a href="https://x.example">c</a><a href="javascript:alert(1)">d</a>')).toEqual(
    [
      {
        kind: 'text',
        runs: [
          { text: 'a', bold: true },
          { text: 'b', bold: true, italic: true },
          { text: 'c', link: 'https://x.example' },
          { text: 'd' },
        ],
      },
    ],
  )
})
