import { readBlocksWith, shownBlocks, type HtmlEvents, type TextBlock } from './textBlocks'

/** A tag or a comment. A lone "<" is text. */
const tags = /<!--[\s\S]*?(?:-->|$)|<[!?][^>]*>|<(\/?)([a-z][^\s/<>]*)((?:[^"'<>]|"[^"]*"|'[^']*')*)>/gi
const address = /\shref\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"']+))/i

/** Whatever stands in these is no markup. */
const raw = new Set(['script', 'style', 'title', 'textarea', 'iframe', 'noscript'])
const childless = new Set(['br', 'hr', 'img', 'input', 'wbr', 'meta', 'link', 'source', 'embed', 'col', 'area', 'base'])

const signs: Record<string, string> = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  nbsp: '\u00a0',
  lsquo: '‘',
  rsquo: '’',
  ldquo: '“',
  rdquo: '”',
  ndash: '–',
  mdash: '—',
  hellip: '…',
  bull: '•',
  middot: '·',
  deg: '°',
  euro: '€',
  copy: '©',
  reg: '®',
  trade: '™',
}

const signOf = (code: number) => (code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : '')

const decoded = (text: string) =>
  text.replace(/&(?:#x([\da-f]+)|#(\d+)|([a-z]+));/gi, (written, hex, decimal, name) => {
    if (name) return Object.hasOwn(signs, name) ? signs[name]! : written
    return signOf(hex ? parseInt(hex, 16) : Number(decimal))
  })

function read(html: string, { onopentag, ontext, onclosetag }: HtmlEvents) {
  const open: string[] = []
  const close = (name: string) => {
    if (!open.includes(name)) return
    for (let last = open.pop(); last; last = last === name ? undefined : open.pop()) onclosetag(last)
  }

  let at = 0
  const textUntil = (end: number) => {
    if (end > at) ontext(decoded(html.slice(at, end)))
  }
  tags.lastIndex = 0
  for (let tag = tags.exec(html); tag; tag = tags.exec(html)) {
    textUntil(tag.index)
    at = tags.lastIndex
    const name = tag[2]?.toLowerCase()
    if (!name) continue
    if (tag[1]) {
      close(name)
      continue
    }
    // Neither holds one of its own kind, so the next one ends it.
    if ((name === 'li' || name === 'p') && open.at(-1) === name) close(name)
    const [, ...href] = address.exec(tag[3] ?? '') ?? []
    onopentag(name, { href: decoded(href.find((one) => one !== undefined) ?? '') })
    if (childless.has(name)) onclosetag(name)
    else open.push(name)
    if (raw.has(name)) {
      const end = html.toLowerCase().indexOf(`</${name}`, at)
      at = tags.lastIndex = end < 0 ? html.length : end
    }
  }
  textUntil(html.length)
  while (open.length) onclosetag(open.pop()!)
}

/**
 * What `parseRichText` makes of a text, for cards of the first screen, which can't wait for a whole HTML parser. It knows
 * what our own forms write and the most common signs; of the rest, nothing runs and little gets lost.
 */
export const parseLightText = (html: string): TextBlock[] => shownBlocks(readBlocksWith(read, html))

/** `plainText` for the same places. */
export const plainLightText = (html: string): string =>
  parseLightText(html)
    .map(({ runs }) => runs.map(({ text }) => text).join(''))
    .join(' ')
    .replace(/\s+/g, ' ')
    .trim()
