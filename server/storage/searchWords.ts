import { anyOf, type Condition } from './conditions'

/** The words of a text as they are searched: without case, accents and marks. */
export const wordsOf = (text: string) =>
  text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\p{M}'’]/gu, '')
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean)

/** What a table keeps in its column `search_text`. Each word follows a blank, so that a search can ask for its beginning. */
export const searchText = (...texts: string[]) => ` ${wordsOf(texts.join(' ')).join(' ')}`

/** Every word of the keyword begins one of the record's, or meets `orElse`. Without a keyword all are found. */
export function holdsWords(keyword: string, orElse?: (word: string) => Condition): Condition[] {
  if (!keyword) return []
  const words = wordsOf(keyword)
  const isHeld = (word: string): Condition => ['instr(search_text, ?) > 0', ` ${word}`]
  return words.length ? words.map((word) => (orElse ? anyOf(isHeld(word), orElse(word)) : isHeld(word))) : [['0']]
}

/** The same for a keyword and texts that no column keeps together. */
export function hasWords(keyword: string, ...texts: string[]): boolean {
  const text = searchText(...texts)
  const words = wordsOf(keyword)
  return words.length > 0 && words.every((word) => text.includes(` ${word}`))
}
