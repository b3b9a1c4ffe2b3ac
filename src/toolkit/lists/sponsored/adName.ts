import type { AdRecord } from '@/toolkit/rules/mixRows'

const siteOf = (link = '') => /^\s*(?:https?:\/\/)?(?:www\.)?([^/?#\s]*)/i.exec(link)?.[1]

/** What screen readers call a sponsored picture: its title, or else the site that it leads to. */
export function adName({ title, buttonLink }: Pick<AdRecord, 'title' | 'buttonLink'>) {
  const subject = title || siteOf(buttonLink)
  return subject ? `Ad: ${subject}` : 'Ad'
}
