import { feedcategoriesApi } from '@/core/endpoints'
import { post } from '@/core/post'

type FeedView = {
  story_id: string
  device_id: string
  zipcode: string
  /** What the post tags: "1" a product, "2" a store, "3" an address, empty for nothing. */
  feed_type: '1' | '2' | '3' | ''
  category_type: string
  /** "1" for a press, empty for opening the post. */
  button: '1' | ''
  /** "1" like, "2" share, "3" the post's own button or opening it. */
  button_type: '1' | '2' | '3'
  button_name: string
}

const countFeedView = post<unknown, FeedView & { view: '1' }>(feedcategoriesApi.FEED_ANALYTICS)
export const feedViewCountAdd = (view: FeedView) => countFeedView({ ...view, view: '1' })
