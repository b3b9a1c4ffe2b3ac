import type { Opener } from '@/navigation/routes'
import { openLoaded } from '@/toolkit/screens/openLoaded'
import { orderDetails } from './orderDetails'

/** Loads an order and opens its page, or returns to it. `phase` is the API version of its product. */
export const openOrder = (order_id: string, navigation: Opener, phase?: string) =>
  openLoaded(orderDetails.load(order_id, phase), () => navigation.navigate('BuyOrderDetail', { order_id }))
