import type { feedcategoriesApi } from '@/core/api/endpoints'
import type { DealRow } from '@/features/deals/types'
import type { EventRow } from '@/features/events/types'
import type { JobRecord } from '@/features/jobs/types'
import type { PostRow } from '@/features/posts/types'
import type { ProductRow } from '@/features/product/types'
import type { SuggestionRecord } from '@/toolkit/rules/mixRows'

/** What one search looks for, and the rows in which it answers: those that each kind has in its own lists. */
export interface FeedRows {
  story: PostRow
  marketplace: ProductRow
  /** With the viewer's latest purchase of the deal, if there is one. */
  deal: DealRow & { order_id?: string }
  event: EventRow
  job: JobRecord
}

export type FeedSearchType = keyof FeedRows

export interface FeedSearch<Type extends FeedSearchType = FeedSearchType> {
  type: Type
  keyword: string
  /** The first is 0. */
  page: number
  zipcode: string
}

declare module '@/core/api/types' {
  interface Contracts {
    /** "1" asks only for what the people whom the viewer follows have posted. */
    [feedcategoriesApi.FEED_FETCH_FEED]: { fields: { zipcode: string; following: '0' | '1' }; answer: PostRow[] }
    [feedcategoriesApi.FEED_SEARCH_DATA]: {
      fields: { [Name in keyof FeedSearch]: FeedSearch[Name] }
      answer: FeedRows[FeedSearchType][]
    }
    [feedcategoriesApi.FEED_ADVERTISE]: { answer: SuggestionRecord[] }
  }
}
