import { client } from '@/core/api/client'
import { locationApi, OrdersApi, productApi, settingsApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { OrderRecord } from '@/features/orders/types'
import type {
  DeliveryChargeRecord,
  SellerShipment,
  ShippoAddress,
  ShippoAddressRecord,
  ShippoRateRecord,
  VendorRecord,
} from './types'

export const setShippingDetailsFromSeller = post<OrderRecord, SellerShipment>(OrdersApi.ADD_SELLER_SHIPPING_DETAILS)

export const getShippoShippingRate = post<
  ShippoRateRecord,
  { quantity: number; product_id: string; buyer_object_id: string }
>(OrdersApi.SHIPPO_SHIPPING_RATE, { label: 'GET_SHIPPO_SHIPPING_RATE' })

/** Registers an address with the carriers. With `validate` "1", they also correct it. */
export const shippoAddressGet = post<ShippoAddressRecord, ShippoAddress & { validate: '0' | '1' }>(
  productApi.SHIPPO_VERIFY_ADDRESS,
)

/** The sender's address of the user's last listing. */
export const getShippingLastAddedAddressInProduct = post<
  Pick<ShippoAddress, 'shippo_name' | 'shippo_street1' | 'shippo_street2' | 'shippo_zipcode'>
>(productApi.SHIPPING_LAST_ADDRESS)

export const getVendorDetails = post<VendorRecord, { vendor_id: string }>(locationApi.GET_VENDOR_DETAILS, {
  ungated: true,
})

const readDeliveryCharge = post<DeliveryChargeRecord, { unregistered?: '1'; price: string }>(
  settingsApi.DELIVERY_CHARGE,
  { ungated: true },
)

/** The price of home delivery for a product at this price. Also available to guests. */
export const getDeliveryCharge = (price: string) =>
  readDeliveryCharge({ unregistered: client.currentUser() ? undefined : '1', price })
