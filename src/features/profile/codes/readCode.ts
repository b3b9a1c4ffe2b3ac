import type { ContentKind } from '@/features/content/kinds'
import { parseAppLink } from '@/features/content/parseAppLink'

/** What a scanned text stands for: a link of the app, or a person's bare id. Null for anything else. */
export function readCode(text: string): { kind: ContentKind; id: string } | null {
  const id = text.trim()
  return /^\d+$/.test(id) ? { kind: 'profile', id } : parseAppLink(text)
}
