/**
 * Whether a web address stands anywhere in the text, as people type one: with its scheme, with "www." or with both. A
 * bare "example.com" is not enough.
 */
export const holdsWebAddress = (text: string | null | undefined): boolean =>
  /(?:https?:\/\/(?:www\.|(?!www))|www\.)[a-z\d](?:[a-z\d-]*[a-z\d])?\.\S{2}/i.test(text ?? '')
