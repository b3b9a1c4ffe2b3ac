import { expect, test } from 'vitest'
import { editorHtml, processHtml } from './processHtml'

const link = (text: string, address = `https://${text}`) => `<a href="${address}" target="_blank">${text}</a>`

const cases = [
  ['nothing', '', '<div></div>'],
  ['nothing visible', '<div><br></div><ul><li>&nbsp;\u200b</li></ul>', '<div></div>'],
  ['plain lines', ' One \r\n\r\ntwo < 3\n', '<div>One</div>\n<div><br></div>\n<div>two &lt; 3</div>'],
  ['quotes', '<div>A "good" one</div>', '<div>A &quot;good&quot; one</div>'],
  [
    'the three forms of an address',
    'http://a.example/?b=1&c=2, www.d.example or httpd.example/e',
    `<div>${link('http://a.example/?b=1&amp;c=2,', 'http://a.example/?b=1&amp;c=2')} ${link('www.d.example')} or ${link('httpd.example/e')}</div>`,
  ],
  ['a quote in an address', 'a.example/"onclick="x', `<div>${link('a.example/')}&quot;onclick=&quot;x</div>`],
  [
    'an e-mail address and a name on a network',
    'anna.smith@a.example, @anna.bakes, a.example/@anna',
    `<div>anna.smith@a.example, @anna.bakes, ${link('a.example/@anna')}</div>`,
  ],
  [
    'links, which keep only their text',
    '<a href="https://else.example">See a.ex</a>ample <a href="javascript:x()">now</a>',
    `<div>See ${link('a.example')} now</div>`,
  ],
  ['formats', '<strong>a <em>b</em></strong><u> c </u><s> d</s>', '<div><b>a </b><b><i>b</i></b><u> c </u>d</div>'],
  [
    'lists',
    'Bring<ul><li>a</li><li><br></li><li><p>b</p></li></ul><ol><li>c<br>d</li></ol>',
    '<div>Bring</div>\n<div><ul><li>a</li><li>b</li></ul></div>\n<div><ol><li>c</li><li>d</li></ol></div>',
  ],
  [
    'what could run',
    '<p onclick="x()">Hi<script>x()</script><img src="x.example" onerror="x()"> &lt;script&gt;</p>',
    '<div>Hi &lt;script&gt;</div>',
  ],
]

test.each(cases)('%s', (_, html, sent) => {
  expect(processHtml(html)).toBe(sent)
  expect(processHtml(sent)).toBe(sent)
  expect(processHtml(editorHtml(sent))).toBe(sent)
})

test('the editors of browsers and phones give the same', () => {
  const browser = 'Caf&eacute; <b>open</b>&nbsp;<div><br></div><div><br></div><div><ul><li>a.example</li></ul></div>'
  const phone = '<html>\n<p>Caf&#233; <b>open</b></p>\n<br>\n<br>\n<ul>\n<li>a.example</li>\n</ul>\n</html>'
  const both = '<div>Café <b>open</b></div>\n<div><br></div>\n<div><br></div>\n<div><ul><li>a.example</li></ul></div>'
  expect([browser, phone, '<br>', '<html>\n<p></p>\n</html>'].map(editorHtml)).toEqual([both, both, '', ''])
})
