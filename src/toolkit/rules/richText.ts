import { readBlocks, shownBlocks, type TextBlock } from './textBlocks'

/** What other people wrote, as text with its formats, ready to be shown. */
export const parseRichText = (html: string, isHelp?: boolean): TextBlock[] => shownBlocks(readBlocks(html, isHelp))

/** A text without its formats, on one line: for titles, rows and checks. Empty when nothing of it can be seen. */
export const plainText = (html: string): string =>
  parseRichText(html)
    .map(({ runs }) => runs.map(({ text }) => text).join(''))
    .join(' ')
    .replace(/\s+/g, ' ')
    .trim()
