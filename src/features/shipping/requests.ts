import { OrdersApi, productApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

export const setShippingDetailsFromSeller = post(OrdersApi.ADD_SELLER_SHIPPING_DETAILS)

export const getShippoShippingRate = post(OrdersApi.SHIPPO_SHIPPING_RATE, { quiet: true })

/** Registers an address with the carriers. With `validate` "1", they also correct it. */
export const shippoAddressGet = post(productApi.SHIPPO_VERIFY_ADDRESS)

/** The sender's address of the user's last listing. */
export const getShippingLastAddedAddressInProduct = post(productApi.SHIPPING_LAST_ADDRESS)
