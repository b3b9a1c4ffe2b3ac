/** The search text with single spaces between the words, and none after them. */
export const searchWords = (text: string) => text.replace(/\s+(?=\s|$)/g, '')

/** For a list that narrows while somebody types: tells of a text whether it holds what has been typed so far. */
export function holdsTyped(typed: string) {
  const words = searchWords(typed).trimStart().toLowerCase()
  return (text: string) => text.toLowerCase().includes(words)
}
