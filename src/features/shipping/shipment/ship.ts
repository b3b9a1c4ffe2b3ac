import { underLoader } from '@/core/signals/underLoader'
import { changedOrder } from '@/features/orderRecord/readOrder'
import type { Order } from '@/features/orderRecord/types'
import { setShippingDetailsFromSeller } from '../requests'
import type { SellerShipment } from '../types'

/** Gives the order as it is afterwards. Null if it wasn't shipped, which has been told. */
export async function ship(order: Order, shipment: SellerShipment) {
  const { order_id, product } = order
  const request = setShippingDetailsFromSeller({ order_id, ...shipment }, { phase: product?.phase })
  const { ok, data } = await underLoader(request)
  return ok && data ? changedOrder(data, order) : null
}
