import { OrdersApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { noReason } from '@/core/api/requestProblems'

/** What a carrier asks for so many pieces to a checked address. */
export const getShippoShippingRate = post(OrdersApi.SHIPPO_SHIPPING_RATE, { quiet: true, defaultMessage: noReason })
