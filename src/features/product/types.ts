/** One variant of a product, such as "M" and "blue". */
export interface ProductVariant {
  varient_id: string
  product_id: string
  price: string
  quantity: string
  fields: { title: string; value: string }[]
}

/** A product in a list. */
export interface ProductRow {
  product_id: string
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
  /** JSON text: `ProductVariant[]`. Empty if there are no variants. */
  variants: string
  /** The same as `variants`. */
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
