import type { locationApi, OrdersApi, productApi } from '@/core/api/endpoints'
import type { ListenerNames } from '@/core/signals/channels'
import type { OrderRecord } from '@/features/orders/types'
import type { VendorRecord } from '@/features/product/types'
import type { ShippoRateRecord } from '@/features/purchase/types'

/** An address, as entered by the user. */
export type ShippoAddress = {
  shippo_name: string
  shippo_street1: string
  shippo_street2: string
  shippo_city: string
  shippo_state: string
  shippo_zipcode: string
  shippo_country: string
  shippo_email: string
}

/** An address, as registered with the carriers. */
export interface ShippoAddressRecord {
  object_id: string
  is_complete: boolean
  name: string
  street1: string
  street2?: string
  city: string
  state: string
  /** Can include a four-digit extension after a dash. */
  zip: string
  country: string
}

/** How a seller ships an order: with a label for the rate chosen by the buyer, or with a carrier of their own. */
export type SellerShipment =
  | { order_id: string; rate_object_id: string }
  | { order_id: string; title: ''; free_shipping?: '1'; tracking_no: string; shipping_carrier: string }

declare module '@/core/api/types' {
  interface Contracts {
    [OrdersApi.ADD_SELLER_SHIPPING_DETAILS]: { fields: SellerShipment; answer: OrderRecord }
    [OrdersApi.SHIPPO_SHIPPING_RATE]: {
      fields: { quantity: number; product_id: string; buyer_object_id: string }
      answer: ShippoRateRecord
    }
    [productApi.SHIPPO_VERIFY_ADDRESS]: { fields: ShippoAddress & { validate: '0' | '1' }; answer: ShippoAddressRecord }
    [productApi.SHIPPING_LAST_ADDRESS]: {
      answer: Pick<ShippoAddress, 'shippo_name' | 'shippo_street1' | 'shippo_street2' | 'shippo_zipcode'>
    }
    [locationApi.GET_VENDOR_DETAILS]: { fields: { vendor_id: string }; answer: VendorRecord }
  }
}

declare module '@/core/signals/channels' {
  interface Payloads {
    [ListenerNames.SHIPPO_ADDRESS_SELECT_POP_UP.OPEN_POP_UP]: ShippoAddress
  }
}
