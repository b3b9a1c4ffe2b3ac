import type { FeedSearchType } from '../types'

/** What one search can look for. Communities are asked for elsewhere, and only by members. */
export type SearchKind = FeedSearchType | 'community'

export const searchKinds: readonly { kind: SearchKind; label: string }[] = [
  { kind: 'story', label: 'Post' },
  { kind: 'marketplace', label: 'Marketplace' },
  { kind: 'deal', label: 'Deal' },
  { kind: 'event', label: 'Event' },
  { kind: 'business', label: 'Business' },
  { kind: 'creator', label: 'Creators' },
  { kind: 'job', label: 'Job' },
  { kind: 'community', label: 'Community' },
]

export interface Search {
  kind: SearchKind
  keyword: string
  /** Counts the searches, so that the same words are asked for again. */
  round: number
}
