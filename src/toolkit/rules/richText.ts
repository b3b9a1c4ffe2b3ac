import { Parser } from 'htmlparser2'
import { readBlocksWith, shownBlocks, type TextBlock } from './textBlocks'

/** The blocks of any HTML, as `readBlocksWith` tells. */
export const readBlocks = (html: string): TextBlock[] =>
  readBlocksWith((text, events) => new Parser(events).end(text), html)

/** What other people wrote, as text with its formats, ready to be shown. */
export const parseRichText = (html: string): TextBlock[] => shownBlocks(readBlocks(html))

/** A text without its formats, on one line: for titles, rows and checks. Empty when nothing of it can be seen. */
export const plainText = (html: string): string =>
  parseRichText(html)
    .map(({ runs }) => runs.map(({ text }) => text).join(''))
    .join(' ')
    .replace(/\s+/g, ' ')
    .trim()
