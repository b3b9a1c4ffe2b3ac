/**
 * The web address of a link that somebody typed: any other scheme becomes part of an https address. Whoever pastes a whole
 * invitation ("Join at https://…") means the address in it.
 */
export function webAddress(link: string): string {
  const text = link.trim()
  const address = (/\s/.test(text) && /(?:https?:\/\/|www\.)\S+/i.exec(text)?.[0]) || text
  return /^https?:\/\//i.test(address) ? address : `https://${address}`
}

/** The address that dials a number; null for what is no phone number. */
export const phoneAddress = (phone: string): string | null => (/^[+\d]/.test(phone) ? `tel:${phone}` : null)

/** The id at the end of a link, such as a store's. A bare id stays as it is. */
export const lastPart = (link: string) => link.split('/').findLast(Boolean) ?? ''
