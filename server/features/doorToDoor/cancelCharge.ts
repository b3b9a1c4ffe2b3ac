/*
 * Tells what cancelling an order's delivery would cost, without cancelling anything. The order
 * named in the request leads to its delivery, and cancelFee works out the fee from that delivery
 * and the order's status. An order without a delivery costs nothing.
 */
import { VicinoraDoorToDoor } from '@/core/api/endpoints'
import { amountText } from '../../api/amountText'
import { signedIn } from '../../api/endpoints'
import { unread } from '../../api/fields'
import { cancelFee } from '../delivery/cancelFee'
import { findDelivery } from '../delivery/deliveries'
import { namedOrder, orderNameShape } from '../orders/namedOrder'

const shape = { ...orderNameShape, ...unread('pay_amount') }

export const cancelChargeEndpoint = signedIn(VicinoraDoorToDoor.CANCEL_CHARGES_D2D, shape, (context) => {
  const { order } = namedOrder(context)
  const delivery = findDelivery(context.db, order.delivery_id)
  const fee = delivery ? cancelFee(delivery, order.order_status) : 0
  // No fee is answered as a plain '0' and doesn't pass through amountText.
  return { cancel_charges: fee ? amountText(fee) : '0' }
})
