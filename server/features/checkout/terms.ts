import type { NewOrder, StoredOrder } from '../orders/orders'
import type { PriceColumns } from '../orders/priceColumns'

type Chosen = Pick<StoredOrder, 'quantity' | 'varient' | 'tax' | 'promocode'>

/** A purchase that has been checked and priced. Plain values: an offer keeps them as JSON until it is accepted. */
export interface Terms {
  /** The columns of the order that it becomes. Amounts are cents. */
  order: NewOrder & Chosen & PriceColumns & { product_id: string; seller_id: string }
  /** The address of a parcel, in its parts. */
  shipping?: Record<`shipping_${'name' | 'address1' | 'address2' | 'zipcode'}`, string>
  /** The order whose place it takes. */
  cancel_order_id?: string
}
