import type { Outcome } from '@/core/api/answer'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { FeedSearchType, FoundRows } from './types'

export const getFeed = post(feedcategoriesApi.FEED_FETCH_FEED, { emptyUserForGuests: true })

const search = post(feedcategoriesApi.FEED_SEARCH_DATA, { emptyUserForGuests: true })

/** One page of the things of a type that have the words. The first page is 0. */
export const searchFeed = <Type extends FeedSearchType>(
  type: Type,
  asked: { keyword: string; page: number; zipcode: string },
) => search({ type, ...asked }) as Promise<Outcome<FoundRows[Type][]>>
