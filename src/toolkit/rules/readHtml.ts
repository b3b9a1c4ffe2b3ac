/** A tag or a comment. A lone "<" is text. */
const tags = /<!--[\s\S]*?(?:-->|$)|<[!?][^>]*(?:>|$)|<(\/?)([a-z][^\s/<>]*)((?:[\s/](?:[^"'<>]|"[^"]*"|'[^']*')*)?)>/gi
const address = /\s(?:href|src)\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"']+))/i

/** Whatever stands in these is no markup, up to their end. */
const rawEnds = new Map(
  ['script', 'style', 'title', 'textarea', 'iframe', 'noscript'].map((name) => [name, new RegExp(`</${name}`, 'gi')]),
)
const childless = new Set(['br', 'hr', 'img', 'input', 'wbr', 'meta', 'link', 'source', 'embed', 'col', 'area', 'base'])

/** From code 160 on. */
const latinSigns =
  'nbsp iexcl cent pound curren yen brvbar sect uml copy ordf laquo not shy reg macr deg plusmn sup2 sup3 acute micro ' +
  'para middot cedil sup1 ordm raquo frac14 frac12 frac34 iquest Agrave Aacute Acirc Atilde Auml Aring AElig Ccedil ' +
  'Egrave Eacute Ecirc Euml Igrave Iacute Icirc Iuml ETH Ntilde Ograve Oacute Ocirc Otilde Ouml times Oslash Ugrave ' +
  'Uacute Ucirc Uuml Yacute THORN szlig agrave aacute acirc atilde auml aring aelig ccedil egrave eacute ecirc euml ' +
  'igrave iacute icirc iuml eth ntilde ograve oacute ocirc otilde ouml divide oslash ugrave uacute ucirc uuml yacute ' +
  'thorn yuml'

const signs: Record<string, string> = {
  ...Object.fromEntries(latinSigns.split(' ').map((name, place) => [name, String.fromCodePoint(160 + place)])),
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  lsquo: '‘',
  rsquo: '’',
  ldquo: '“',
  rdquo: '”',
  ndash: '–',
  mdash: '—',
  hellip: '…',
  bull: '•',
  euro: '€',
  trade: '™',
}

const signOf = (code: number) => (code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : '')

const decoded = (text: string) =>
  text.replace(/&(?:#x([\da-f]+)|#(\d+)|([a-z]+\d*));/gi, (written, hex, decimal, name) => {
    if (name) return Object.hasOwn(signs, name) ? signs[name]! : written
    return signOf(hex ? parseInt(hex, 16) : Number(decimal))
  })

/** What is told of a text. Every tag that is opened is also closed, the innermost first. */
export interface HtmlEvents {
  /** `address` is that of a link or picture. */
  onopentag: (name: string, address: string) => void
  ontext: (text: string) => void
  onclosetag: (name: string) => void
}

/**
 * Reads what our own forms write, and whatever else people send, in one pass. Small, as the first screen can't wait for a
 * parser that knows all of HTML.
 */
export function readHtml(html: string, { onopentag, ontext, onclosetag }: HtmlEvents) {
  const open: string[] = []
  /** How many of each name are open, as looking for one takes long in a deep text. */
  const counts = new Map<string, number>()
  const count = (name: string, change: number) => counts.set(name, (counts.get(name) ?? 0) + change)
  const closeLast = () => {
    const name = open.pop()!
    count(name, -1)
    onclosetag(name)
    return name
  }
  const close = (name: string) => {
    if (counts.get(name)) while (closeLast() !== name);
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
    const [, ...written] = address.exec(tag[3] ?? '') ?? []
    onopentag(name, decoded(written.find((one) => one !== undefined) ?? ''))
    if (childless.has(name)) onclosetag(name)
    else {
      open.push(name)
      count(name, 1)
    }
    const rawEnd = rawEnds.get(name)
    if (rawEnd) {
      rawEnd.lastIndex = at
      at = tags.lastIndex = rawEnd.exec(html)?.index ?? html.length
    }
  }
  textUntil(html.length)
  while (open.length) closeLast()
}
