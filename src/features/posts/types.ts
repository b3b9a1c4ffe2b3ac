import type { feedcategoriesApi } from '@/core/api/endpoints'

export type FeedView = {
  story_id: string
  device_id: string
  zipcode: string
  /** What the post is tagged with: "1" a product, "2" a store, "3" an address, "" nothing. */
  feed_type: '1' | '2' | '3' | ''
  category_type: string
  /** "1" if a button was pressed, "" if the post was opened. */
  button: '1' | ''
  /** "1" for like, "2" for share, "3" for the post's own button and for opening the post. */
  button_type: '1' | '2' | '3'
  button_name: string
}

declare module '@/core/api/types' {
  interface Contracts {
    [feedcategoriesApi.FEED_ANALYTICS]: { fields: FeedView & { view: '1' } }
  }
}
