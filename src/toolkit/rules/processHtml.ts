import { webAddress } from './links'
import { readBlocks, type TextRun } from './textBlocks'

/** What is left of a text once the editor has had it: lines with three formats, some of them the items of a list. */
interface Line {
  runs: TextRun[]
  marker?: string
}

const tags = { underline: 'u', italic: 'i', bold: 'b' } as const
const formats = Object.keys(tags) as (keyof typeof tags)[]

const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }
const escaped = (text: string) => text.replace(/[&<>"]/g, (sign) => entities[sign] ?? sign)

/**
 * E-mail addresses and names like @anna.bakes are found as well, or their parts would be taken for web addresses. Names are
 * as long as they may be: without an end, the search would take seconds over one long word.
 */
const addresses =
  /([^\s<>"/@]{0,64}@[^\s<>"]+|(?:https?:\/\/|www\.)[^\s<>"]+|[A-Za-z\d.-]{1,253}\.[A-Za-z]{2,}(?:\/[^\s<>"]*)?)/
const isName = (text: string) => /^[^/]*@/.test(text)

/** Splitting leaves the addresses at the odd places. */
const linked = (text: string) =>
  text
    .split(addresses)
    .map((part, place) =>
      place % 2 && !isName(part)
        ? `<a href="${escaped(webAddress(part))}" target="_blank">${escaped(part)}</a>`
        : escaped(part),
    )
    .join('')

/** Neighbours with the same formats become one run, as a link and the text around it do. No blanks stay at the ends. */
function tidied(runs: TextRun[]) {
  const joined: TextRun[] = []
  for (const run of runs) {
    const last = joined.at(-1)
    const spaced = run.text.replace(/\s+/g, ' ')
    const text = !last || last.text.endsWith(' ') ? spaced.trimStart() : spaced
    if (last && formats.every((format) => last[format] === run[format])) last.text += text
    else if (text) joined.push({ ...run, text })
  }
  const last = joined.at(-1)
  if (last) last.text = last.text.trimEnd()
  return joined.filter(({ text }) => text)
}

function linesOf(html: string): Line[] {
  const lines = readBlocks(html).flatMap(({ runs, marker }) => {
    const parts: TextRun[][] = [[]]
    for (const run of runs) {
      run.text
        .split('\n')
        .forEach((text, place) => (place ? parts.push([{ ...run, text }]) : parts.at(-1)?.push({ ...run, text })))
    }
    const own = parts.map((part) => ({ runs: tidied(part), marker }))
    // As in browsers, the break at the end of a block begins no line.
    if (!own.at(-1)?.runs.length) own.pop()
    return marker ? own.filter((line) => line.runs.length) : own
  })
  const isFilled = (line: Line) => line.runs.length > 0
  return lines.slice(Math.max(0, lines.findIndex(isFilled)), lines.findLastIndex(isFilled) + 1)
}

const listOf = (line: Line | undefined) => line?.marker && (line.marker === '•' ? 'ul' : 'ol')

/** One div for each line and each list. Nothing but these few tags is ever written, and all text is escaped. */
function write(html: string, writeText: (text: string) => string) {
  const formatted = (run: TextRun) =>
    formats.reduce(
      (text, format) => (run[format] ? `<${tags[format]}>${text}</${tags[format]}>` : text),
      writeText(run.text),
    )

  const pieces = linesOf(html).map((line, place, lines) => {
    const text = line.runs.map(formatted).join('')
    const list = listOf(line)
    if (!list) return `<div>${text || '<br>'}</div>\n`
    const start = listOf(lines[place - 1]) === list ? '' : `<div><${list}>`
    const end = listOf(lines[place + 1]) === list ? '' : `</${list}></div>\n`
    return `${start}<li>${text}</li>${end}`
  })
  return pieces.join('').trimEnd()
}

/** Any HTML as the editor takes and gives it, on all platforms: links are plain text. "" if nothing of it can be seen. */
export const editorHtml = (html: string) => write(html, escaped)

/** A written text as it is sent: each web address is a link. Done again, it changes nothing. */
export const processHtml = (html: string | null | undefined) => write(html ?? '', linked) || '<div></div>'
