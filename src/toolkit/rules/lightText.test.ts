import { expect, test } from 'vitest'
import { parseLightText } from './lightText'
import { processHtml } from './processHtml'
import { parseRichText } from './richText'

const bySomebody = [
  'Plain & simple,\nin two lines',
  '5 < 6 and <3',
  '<p>One</p><p>two &amp; <b>three <i>four</b> five</i></p>',
  'Before<ul><li>a<li>b</ul>after',
  '<ol><li><p>a</p></li><li>b<br>c</li></ol><blockquote>said</blockquote>',
  `<A HREF='https://x.example/?a=1&amp;b=2' title="a > b">here</A> or <a href="javascript:alert(1)">there</a>`,
  '<p>Hi<script>if (a<b) steal("</p><b>")</script><style>p{}</style><iframe>x</iframe></p>there',
  '<img src=x onerror=alert(1)><svg onload=alert(1)><a>x</a></svg>seen',
  'a<!-- <b>hidden</b> -->b &#8217;&#x1F6B2; &unknown; &rsquo;&nbsp;.',
  '<script>never closed',
  '</b></p>astray',
  '',
]

test.each([...bySomebody, ...bySomebody.map(processHtml)])('%j reads as it does on its page', (html) =>
  expect(parseLightText(html)).toEqual(parseRichText(html)),
)

test('a text made to hold it up is read at once', () => {
  const start = performance.now()
  for (const piece of ['<a ', '<a"', "<a='", '<!--', '&#', '<script>', '<li>']) parseLightText(piece.repeat(20_000))
  expect(performance.now() - start).toBeLessThan(2000)
})
