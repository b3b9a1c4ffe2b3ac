/** The search text with single spaces between the words, and none after them. */
export const searchWords = (text: string) => text.replace(/\s+(?=\s|$)/g, '')
