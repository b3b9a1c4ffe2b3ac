import type { Outcome } from '@/core/api/answer'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { FeedRows, FeedSearch, FeedSearchType } from './types'

export const getFeed = post(feedcategoriesApi.FEED_FETCH_FEED, { emptyUserForGuests: true })

const search = post(feedcategoriesApi.FEED_SEARCH_DATA, { emptyUserForGuests: true })

export const searchFeed = <Type extends FeedSearchType>(asked: FeedSearch<Type>) =>
  search(asked) as Promise<Outcome<FeedRows[Type][]>>
