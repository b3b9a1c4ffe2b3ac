import type { productApi } from '@/core/api/endpoints'
import type { FilePart } from '@/core/api/types'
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

export type ProductView = { product_id: string; device_id: string; zipcode: string }

declare module '@/core/api/types' {
  interface Contracts {
    [productApi.PRODUCT_DETAIL]: { fields: { product_id: string; app_version?: string }; answer: ProductRow }
    [productApi.PRODUCT_ANALYTICS]: { fields: ProductView & { view: '1' } }
    /** A listing that becomes available again gets its stock: `quantity`, or `update_variants` as JSON. */
    [productApi.UPDATE_PRODUCT_STATUS]: {
      fields: {
        product_id: string
        product_status: string
        quantity?: string
        variant?: string
        update_variants?: string
      }
    }
    [productApi.MARK_STATUS]: { fields: { product_id: string; mark_sold_reason: string; other_reason?: string } }
    [productApi.DELETE_PRODUCT]: { fields: { product_id: string } }
    [productApi.REPORT_PRODUCT]: { fields: { product_id: string; report_reason: string; description: string } }
    [productApi.PRODUCT_REVIEW_LIST]: { fields: { product_id: string }; answer: ReviewRecord[] }
    [productApi.PRODUCT_ADD_REVIEW]: {
      fields: { product_id: string; rating: number; description: string; type: string; 'image[]'?: FilePart[] }
      answer: ReviewRecord
    }
    [productApi.USER_BUY_PRODUCTS]: { fields: { filter: string }; answer: unknown[] }
    [productApi.USER_SELL_PRODUCTS]: { fields: { status: string; filter?: string }; answer: unknown[] }
  }
}
