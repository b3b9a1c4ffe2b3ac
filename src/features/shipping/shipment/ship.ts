import { underLoader } from '@/core/signals/underLoader'
import { readOrder } from '@/features/orderRecord/readOrder'
import type { Order } from '@/features/orderRecord/types'
import { setShippingDetailsFromSeller } from '../requests'
import type { SellerShipment } from '../types'

/** Gives the order as it is afterwards. Null if it wasn't shipped, which has been told. */
export async function ship({ order_id, product }: Order, shipment: SellerShipment) {
  const request = setShippingDetailsFromSeller({ order_id, ...shipment }, { phase: product?.phase })
  const { ok, data } = await underLoader(request)
  return ok && data ? readOrder(data) : null
}
