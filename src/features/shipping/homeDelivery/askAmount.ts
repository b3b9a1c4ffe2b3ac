import type { Order } from '@/features/orderRecord/types'
import { getDeliveryCharge } from '@/features/product/requests'
import { twoDecimals } from '@/toolkit/rules/money'
import { addedDeliveryAmount, shopDelivers } from '../rules/addedDelivery'

/** What it costs to have an order brought home. Empty if it can't be found out. */
export async function askAmount(order: Order) {
  if (!shopDelivers(order)) return addedDeliveryAmount(order.product, '')
  const { data: charge } = await getDeliveryCharge(twoDecimals(order.total_cost))
  return charge === null ? '' : addedDeliveryAmount(order.product, charge)
}
