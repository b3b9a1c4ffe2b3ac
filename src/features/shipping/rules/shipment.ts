import { ORDER_STATUS_NAME as status } from '@/features/orderRecord/rules/orderCodes'
import type { Order } from '@/features/orderRecord/types'
import { hasFlatShipping, shipsByCarrier } from '@/features/product/rules/deliveryMethods'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import type { ProductDetails } from '@/features/product/types'

type Terms = Pick<ProductDetails, 'phase' | 'shipsFree'>

/** With a label for the rate that the buyer has paid, or with a carrier of the seller's own. Null for no parcel. */
export function wayToShip({ order_type }: Pick<Order, 'order_type'>, terms: Terms | null) {
  if (order_type !== ORDER_TYPE.SHIPPING || !terms) return null
  if (terms.shipsFree || hasFlatShipping(terms)) return 'ownCarrier'
  return shipsByCarrier(terms) ? 'label' : null
}

type Label = Pick<Order, 'shipping_carrier' | 'tracking_url' | 'label_url' | 'transaction_id'>

const hasLabel = ({ shipping_carrier, tracking_url, label_url, transaction_id }: Label) =>
  [shipping_carrier, tracking_url, label_url, transaction_id].every(Boolean)

type Parcel = Label & Pick<Order, 'order_type' | 'order_status' | 'tracking_no'>

/** What an order's page shows of its parcel. */
export function shipmentOf(order: Parcel, terms: Terms | null, isSeller: boolean) {
  const way = wayToShip(order, terms)
  const isReleased = order.order_status !== status.PENDING_IN_AIR
  const awaitsSeller = order.order_status === status.PENDING_SHIPPING
  const byLabel = way === 'label'
  const byOwnCarrier = way === 'ownCarrier'
  return {
    mayBuyLabel: byLabel && isSeller && awaitsSeller && !hasLabel(order),
    mayMarkShipped: byOwnCarrier && isSeller && awaitsSeller,
    showsAddress: byOwnCarrier || (byLabel && (isReleased || !isSeller)),
    showsTracking: byLabel && isReleased && hasLabel(order),
    showsCarrier: byOwnCarrier && isReleased && !awaitsSeller && Boolean(order.tracking_no && order.shipping_carrier),
  }
}
