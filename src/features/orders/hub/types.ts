import type { OrdersApi, productApi } from '@/core/api/endpoints'
import type { ReviewMarkers } from '@/features/orderRecord/types'
import type { PaidRecord } from '@/features/payments/types'
import type { ProductRow } from '@/features/product/types'

/** A purchase or a sale, as the lists send it. */
export interface ListedOrder extends ReviewMarkers, PaidRecord {
  order_id: string
  order_no: string
  order_type?: string
  order_status: string
  home_delivery?: string
  pay_amount: string
  product_id: string
  buyer_id: string
  seller_id: string
  create_at: string
  product_name: string
  /** In place of it, in some rows. */
  name?: string
  image: string
  product_image: string[]
  video_thumb: string
  /** "1" for an on-demand delivery, which goes by its `delivery_order_id`. */
  on_demand_delivery: string
  delivery_order_id: string
}

/** A product, as its owner's list sends it. */
export interface OwnListing extends Partial<ProductRow>, PaidRecord {
  create_at: string
  /** How often it has been viewed. */
  view_log: string
  is_schedule: string
  /** See `ProductRecord`. */
  vicinora_d_to_d: string
  /** What its category asks of a listing. */
  category_extra_attribute: { id: string }[]
}

declare module '@/core/api/types' {
  interface Contracts {
    /** `filter` is one of `ORDER_FILTER_STATUS`. */
    [productApi.USER_BUY_PRODUCTS]: { fields: { filter: string }; answer: ListedOrder[] }
    [OrdersApi.SELLER_ORDERS]: { fields: { filter: string }; answer: ListedOrder[] }
    /** `status` is one of `productSetStatus`, or empty for all. */
    [productApi.USER_SELL_PRODUCTS]: { fields: { status: string }; answer: OwnListing[] }
  }
}
