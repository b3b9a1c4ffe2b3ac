import type { Order } from '@/features/orderRecord/types'
import { shipmentOf } from './rules/shipment'
import { LabelButton } from './shipment/LabelButton'
import { MarkAsShipped } from './shipment/MarkAsShipped'

/** The seller's button for an order that waits to be shipped. Nothing for anybody else, or at any other time. */
export function ShipOrder({ order, isSeller }: { order: Order; isSeller: boolean }) {
  const { mayBuyLabel, mayMarkShipped } = shipmentOf(order, order.product, isSeller)
  if (mayBuyLabel) return <LabelButton order={order} />
  return mayMarkShipped && <MarkAsShipped order={order} />
}
