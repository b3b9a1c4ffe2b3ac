import type { ContentKind } from '@/features/content/kinds'
import { parseAppLink } from '@/features/content/parseAppLink'

/** An existing server promises of its links to events and communities no more than this word, and the id at their end. */
const share = /(event|community)Share.*\/(\d+)\/?$/

/** What a scanned text stands for: a link of the app, or a person's bare id. Null for anything else. */
export function readCode(text: string): { kind: ContentKind; id: string } | null {
  const code = text.trim()
  if (/^\d+$/.test(code)) return { kind: 'profile', id: code }
  const [, kind, id] = share.exec(code) ?? []
  return parseAppLink(code) ?? (id ? { kind: kind as 'event' | 'community', id } : null)
}
