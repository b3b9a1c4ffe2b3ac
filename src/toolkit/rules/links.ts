/** An address without what belongs to the sentence around it: the full stop after it, or the bracket that it stands in. */
function withoutSentence(address: string): string {
  const marks = address.includes('(') ? '.,;:!?' : '.,;:!?)'
  let end = address.length
  while (end > 0 && marks.includes(address.charAt(end - 1))) end--
  return address.slice(0, end)
}

/**
 * The web address of a link that somebody typed: any other scheme becomes part of an https address. Whoever pastes a whole
 * invitation ("Join at https://…") means the address in it.
 */
export function webAddress(link: string): string {
  const text = link.trim()
  const address = withoutSentence((/\s/.test(text) && /(?:https?:\/\/|www\.)\S+/i.exec(text)?.[0]) || text)
  return /^https?:\/\//i.test(address) ? address : `https://${address}`
}

/** The address that dials a number; null for what is no phone number. */
export const phoneAddress = (phone: string): string | null => (/^[+\d]/.test(phone) ? `tel:${phone}` : null)

/** The id at the end of a link, such as a store's. A bare id stays as it is. */
export const lastPart = (link: string) => link.split('/').findLast(Boolean) ?? ''
