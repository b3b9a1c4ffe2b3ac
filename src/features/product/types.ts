import type { Media } from '@/toolkit/rules/media'

/** One variant of a product, such as "M" and "blue". */
export interface ProductVariant {
  varient_id: string
  product_id: string
  price: string
  quantity: string
  fields: { title: string; value: string }[]
}

/** What every list and page knows of a product. Made by `readProduct`. */
export interface Product {
  product_id: string
  user_id: string
  name: string
  price: string
  quantity: string
  product_status: string
  /** Empty unless each has a price and a stock of its own. */
  variants: ProductVariant[]
  media: Media[]
}

/** A product as the server sends it. */
export interface ProductRow {
  /** The id, as lists spell it. */
  prodict_id?: string
  /** The id, as all other answers spell it. */
  product_id?: string
  user_id: string
  name: string
  price: string
  quantity: string
  product_status: string
  category_id: string
  category_name: string
  sub_category_id: string
  sub_category_name: string
  child_category_id: string
  child_category_name: string
  /** The URL of the first picture or video. */
  image: string
  path_images: string[]
  /** JSON text: the thumbnails of the videos, each `{ video_thumb }`. */
  video_thumb: string
  /** "1" if it can be shipped. */
  shipping: string
  shipping_icon: string
  /** "1" if it can be picked up at a drop-off point. */
  dropoff: string
  /** JSON text: the drop-off points. */
  dropoff_location: string
  vicinora_icon: string
  /** JSON text: the variants without their ids. Empty if there are none. */
  variants: string
  /** JSON text: `ProductVariant[]`. */
  new_variants: string
  /** "new" if there are variants. */
  variants_type: string
  zipcode: string
}

/** A buyer's review of a product. */
export interface ReviewRecord {
  id: string
  user_id: string
  rating: string
  description: string
}
