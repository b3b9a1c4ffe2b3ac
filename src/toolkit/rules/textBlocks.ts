import { readHtml } from './readHtml'

export interface TextRun {
  text: string
  bold?: boolean
  italic?: boolean
  underline?: boolean
  strike?: boolean
  /** Always an http or https address, or on a help page that of an e-mail. */
  link?: string
}

export interface TextBlock {
  kind: 'text' | 'heading' | 'quote' | 'item'
  /** What stands before the item of a list. */
  marker?: string
  /** An empty line stands before it. */
  isSpaced?: boolean
  /** The http or https address of a picture that stands here, and no text. */
  picture?: string
  runs: TextRun[]
}

type Style = Omit<TextRun, 'text'>

const styles: Record<string, Style> = {
  b: { bold: true },
  strong: { bold: true },
  i: { italic: true },
  em: { italic: true },
  u: { underline: true },
  ins: { underline: true },
  s: { strike: true },
  strike: { strike: true },
  del: { strike: true },
}

const blocks: Record<string, TextBlock['kind']> = {
  ...Object.fromEntries(
    ['p', 'div', 'ul', 'ol', 'section', 'article', 'table', 'tr', 'pre'].map((name) => [name, 'text']),
  ),
  ...Object.fromEntries(['h1', 'h2', 'h3', 'h4', 'h5', 'h6'].map((name) => [name, 'heading'])),
  blockquote: 'quote',
  li: 'item',
}

/** Their content is no text for people. */
const unread = new Set(['script', 'style', 'iframe', 'object', 'template', 'noscript', 'svg', 'math', 'title', 'head'])

const isSameStyle = (one: Style, other: Style) =>
  (['bold', 'italic', 'underline', 'strike', 'link'] as const).every((name) => one[name] === other[name])

const webPage = /^https?:\/\//i
const webPageOrMail = /^(https?:\/\/|mailto:)/i

const addressOf = (kind: RegExp, written: string) => (kind.test(written.trim()) ? written.trim() : undefined)

/**
 * The blocks of a text with all their line breaks, empty ones too. Only what is named above comes through, whatever
 * else the HTML holds. A text without any tags keeps its own line breaks. `isHelp` lets pictures and e-mail links through, which
 * the operator's own pages may have, and no other text.
 */
export function readBlocks(html: string, isHelp?: boolean): TextBlock[] {
  const result: TextBlock[] = []
  /** Each with what its text gets from it and from all the tags around it, so that no piece of text has to ask them all. */
  const open: { style: Style; kind: TextBlock['kind'] }[] = [{ style: {}, kind: 'text' }]
  const lists: { next: number | null }[] = []
  const isPlain = !/<[a-z!/]/i.test(html)
  let hidden = 0
  let block: TextBlock | null = null
  let endsInBlank = false

  const add = (text: string) => {
    const { style, kind } = open.at(-1)!
    const joined = endsInBlank || !block?.runs.length ? text.replace(/^ +/, '') : text
    // The blanks between two tags begin no block, or a heading after them would be plain text.
    if (!joined) return
    block ??= { kind, runs: [] }
    endsInBlank = /\s/.test(joined.at(-1)!)
    const run: TextRun = { text: joined, ...style }
    const last = block.runs.at(-1)
    // The parser hands over a text in pieces, one for each entity, and a link would become several.
    if (last && isSameStyle(last, run)) last.text += joined
    else block.runs.push(run)
  }

  const endBlock = () => {
    if (block) result.push(block)
    block = null
  }

  readHtml(html, {
    onopentag(name, address) {
      if (unread.has(name)) hidden++
      if (name === 'br') return hidden ? undefined : add('\n')
      // The cells of a row stand apart.
      if ((name === 'td' || name === 'th') && block?.runs.length) add('\u2003')
      const picture = isHelp && name === 'img' && !hidden && addressOf(webPage, address)
      if (picture) {
        if (block?.runs.length) endBlock()
        result.push({ kind: 'text', picture, runs: [] })
      }
      const kind = Object.hasOwn(blocks, name) ? blocks[name] : undefined
      // A paragraph in the item of a list goes on beside the item's mark.
      if (kind && block?.runs.length) endBlock()
      if (name === 'ul' || name === 'ol') lists.push({ next: name === 'ol' ? 1 : null })
      const link = name === 'a' ? addressOf(isHelp ? webPageOrMail : webPage, address) : undefined
      const own = link ? { link } : Object.hasOwn(styles, name) ? styles[name] : undefined
      const around = open.at(-1)!
      open.push({ style: own ? { ...around.style, ...own } : around.style, kind: kind ?? around.kind })
      if (name === 'li') {
        const list = lists.at(-1)
        block = { kind: 'item', marker: list?.next ? `${list.next++}.` : '•', runs: [] }
      }
    },
    ontext(written) {
      // Editors hold the cursor's place in an empty line with a blank that has no width.
      const text = written.replaceAll('\u200b', '')
      if (!hidden) add(isPlain ? text : text.replace(/\s+/g, ' '))
    },
    onclosetag(name) {
      if (unread.has(name)) hidden--
      if (name === 'br') return
      if (Object.hasOwn(blocks, name)) endBlock()
      if (name === 'ul' || name === 'ol') lists.pop()
      open.pop()
    },
  })
  endBlock()
  return result
}

/** Texts that were saved earlier have halves of e-mail addresses, and of names like @anna.bakes, as web links. */
const isHalfOfName = (runs: TextRun[], place: number) =>
  runs[place - 1]?.text.endsWith('@') || runs[place + 1]?.text.startsWith('@')

/** Without what nobody sees: empty blocks, and blanks at the end of the others. Empty lines become the next block's. */
export function shownBlocks(read: TextBlock[]): TextBlock[] {
  const shown: TextBlock[] = []
  let isSpaced = false
  for (const block of read) {
    block.runs.forEach((run, place) => isHalfOfName(block.runs, place) && delete run.link)
    const last = block.runs.at(-1)
    if (block.picture || block.runs.some(({ text }) => text.trim())) {
      if (last) last.text = last.text.trimEnd()
      shown.push(isSpaced ? { ...block, isSpaced } : block)
      isSpaced = false
    } else if (last && !block.marker && shown.length) isSpaced = true
  }
  return shown
}

/** Takes away the part of a word at the end of a block that was cut there. Nothing is left of a block's first word. */
function upToLastWord(runs: TextRun[]): TextRun[] {
  const place = runs.findLastIndex(({ text }) => /\s/.test(text))
  const run = runs[place]
  if (!run) return []
  const text = run.text.slice(0, run.text.search(/\s+\S*$/))
  return [...runs.slice(0, place), ...(text ? [{ ...run, text }] : [])]
}

function withEllipsis({ runs, ...block }: TextBlock): TextBlock {
  const last = runs.at(-1)
  const trimmed = last ? [...runs.slice(0, -1), { ...last, text: last.text.replace(/[\s.,:;]+$/, '') }] : runs
  return { ...block, runs: [...trimmed, { text: '…' }] }
}

/** The blocks up to their first `limit` visible characters, with an ellipsis where more followed. */
export function cutRichText(whole: TextBlock[], limit: number): { blocks: TextBlock[]; isCut: boolean } {
  const kept: TextBlock[] = []
  let left = limit
  for (const block of whole) {
    const runs: TextRun[] = []
    for (const run of block.runs) {
      const letters = [...run.text]
      if (letters.length > left) {
        const cut = left > 0 ? [...runs, { ...run, text: letters.slice(0, left).join('') }] : runs
        const endsInWord = /\S/.test(letters[left]!) && /\S$/.test(cut.at(-1)?.text ?? '')
        const fitting = endsInWord ? upToLastWord(cut) : cut
        // A block whose first word doesn't fit doesn't begin, unless it is the first: then that word is cut.
        const last = fitting.length ? { ...block, runs: fitting } : (kept.pop() ?? { ...block, runs: cut })
        return { blocks: [...kept, withEllipsis(last)], isCut: true }
      }
      runs.push(run)
      left -= letters.length
    }
    kept.push(block)
  }
  return { blocks: whole, isCut: false }
}
