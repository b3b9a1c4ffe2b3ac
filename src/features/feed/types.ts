import type { feedcategoriesApi } from '@/core/api/endpoints'
import type { DealRow } from '@/features/deals/types'
import type { EventRow } from '@/features/events/types'
import type { JobRecord } from '@/features/jobs/types'
import type { ShopRecord } from '@/features/people/types'
import type { PostRow } from '@/features/posts/types'
import type { ProductRow } from '@/features/product/types'
import type { SuggestionRecord } from '@/toolkit/rules/mixRows'

/** The rows in which a search answers, by its `type`: those that each kind of thing has in its own lists. */
export interface FoundRows {
  story: PostRow
  marketplace: ProductRow
  /** With the viewer's latest purchase of the deal, if there is one. */
  deal: DealRow & { order_id?: string }
  event: EventRow
  /** The pages of businesses, and those of creators. */
  business: ShopRecord
  creator: ShopRecord
  job: JobRecord
}

export type FeedSearchType = keyof FoundRows

declare module '@/core/api/types' {
  interface Contracts {
    /** "1" asks only for what the people whom the viewer follows have posted. */
    [feedcategoriesApi.FEED_FETCH_FEED]: { fields: { zipcode: string; following: '0' | '1' }; answer: PostRow[] }
    [feedcategoriesApi.FEED_SEARCH_DATA]: {
      /** The first page is 0. */
      fields: { type: FeedSearchType; keyword: string; page: number; zipcode: string }
      answer: FoundRows[FeedSearchType][]
    }
    [feedcategoriesApi.FEED_ADVERTISE]: { answer: SuggestionRecord[] }
  }
}
