/*
 * Lets a seller ship an order, in one of two ways that wayToShip chooses. Either a label is made
 * up for the order's own rate and the status stays as it is, or the seller names a carrier and a
 * tracking number and the order moves to shipped. Both ways accept a repeated request without
 * changing anything. The console action plays the seller and goes through the same shipOrder, so
 * the same checks apply to it.
 */
import { randomBytes, randomInt } from 'node:crypto'
import { OrdersApi } from '@/core/api/endpoints'
import { ORDER_STATUS_NAME } from '@/features/orderRecord/rules/orderCodes'
import { wayToShip } from '@/features/shipping/rules/shipment'
import { refuse } from '../../api/answers'
import { signedIn, type ActingContext } from '../../api/endpoints'
import type { Values } from '../../api/field'
import { id, text } from '../../api/fields'
import { actingAs } from '../accounts/playedPeople'
import { orderActions } from '../orders/console/orderActions'
import { moveOrder, orderHasMoved } from '../orders/moveOrder'
import { orderRecord } from '../orders/orderRecord'
import { ownOrder, type StoredOrder } from '../orders/orders'
import { newCarrierPage } from './carrierPages'

const { PENDING_SHIPPING, SHIPPED } = ORDER_STATUS_NAME

const shipment = {
  order_id: id,
  rate_object_id: id.or(''),
  tracking_no: text(40).or(''),
  shipping_carrier: text(40).or(''),
}

type Shipping = ActingContext<Values<typeof shipment>>

/**
 * "9400" and 18 random digits make 22 in all. It stays a text, since a number of that length would
 * lose digits.
 */
const newTrackingNo = () => `9400${Array.from({ length: 18 }, () => randomInt(10)).join('')}`

/** The status stays until the carrier takes the parcel. An order that has its label keeps it. */
function buyLabel(context: Shipping, order: StoredOrder) {
  if (context.fields.rate_object_id !== order.rate_object_id)
    throw refuse('This order ships with the label of its own rate.')
  // This comes before the check of the status, so a seller who asks again gets the same label even
  // after the order has moved on, and no second tracking number is drawn.
  if (order.label_url) return order
  if (order.order_status !== PENDING_SHIPPING) throw orderHasMoved()
  const changes = {
    shipping_carrier: 'USPS',
    tracking_no: newTrackingNo(),
    tracking_url: newCarrierPage('track', order),
    label_url: newCarrierPage('label', order),
    transaction_id: randomBytes(16).toString('hex'),
  }
  // No new status is passed along, only the changes and a note for the log.
  return moveOrder(context, order, { by: 'seller', note: 'The seller has printed the shipping label.', changes })
}

function markAsShipped(context: Shipping, order: StoredOrder) {
  const { tracking_no, shipping_carrier } = context.fields
  if (!tracking_no) throw refuse('Tracking number is mandatory.')
  if (!shipping_carrier) throw refuse('Please select a carrier.')
  // Number and carrier must both be the same to count as a repeat. If one differs, it is a
  // correction.
  const isRepeated = order.tracking_no === tracking_no && order.shipping_carrier === shipping_carrier
  if (isRepeated) return order
  const changes = { tracking_no, shipping_carrier }
  // The first entry moves the order to shipped. Later ones only replace the number and carrier,
  // and only while the order is still in that status.
  if (order.order_status === PENDING_SHIPPING) return moveOrder(context, order, { to: SHIPPED, by: 'seller', changes })
  // Whoever missed the answer may have found a mistake in the meantime.
  if (order.order_status !== SHIPPED) throw orderHasMoved()
  return moveOrder(context, order, { by: 'seller', note: 'The seller has corrected the tracking number.', changes })
}

function shipOrder(context: Shipping) {
  const { order, role } = ownOrder(context, context.fields.order_id)
  if (role !== 'seller') throw refuse('Only the seller can ship this order.')
  // A result of nothing means that this order isn't shipped at all, for either way.
  const way = wayToShip(order, { phase: order.phase, shipsFree: order.shipping_free === '1' })
  if (!way) throw refuse('This order is not shipped.')
  return way === 'label' ? buyLabel(context, order) : markAsShipped(context, order)
}

export const shipOrderEndpoint = signedIn(OrdersApi.ADD_SELLER_SHIPPING_DETAILS, shipment, (context) =>
  orderRecord(context.db, shipOrder(context), context.user.user_id),
)

export const shippingActions = orderActions('Neighbour', [
  {
    label: 'Ship an order',
    from: [PENDING_SHIPPING],
    // Buying a label leaves the status at pending, so without this test the action would be
    // offered again for the same order.
    fits: ({ label_url }) => !label_url,
    step: ({ seller }) => `${seller} ships it`,
    isSellers: () => true,
    run(resources, { order_id, seller_id, rate_object_id }) {
      // Fields for both ways are filled in, because shipOrder picks the way. With a label, this
      // tracking number goes unused and buyLabel draws its own.
      const parcel = { order_id, rate_object_id, tracking_no: newTrackingNo(), shipping_carrier: 'USPS' }
      shipOrder(actingAs(resources, seller_id!, parcel))
    },
  },
])
