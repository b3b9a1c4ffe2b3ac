/** What is searched for: single blanks between the words, and none after them. */
export const searchWords = (text: string) => text.replace(/\s+(?=\s|$)/g, '')
