import { VicinoraDoorToDoor } from '@/core/api/endpoints'
import { amountText } from '../../api/amountText'
import { signedIn } from '../../api/endpoints'
import { id } from '../../api/fields'
import { cancelFee } from '../delivery/cancelFee'
import { findDelivery } from '../delivery/deliveries'
import { ownOrder } from '../orders/orders'

export const cancelChargeEndpoints = [
  signedIn(
    VicinoraDoorToDoor.CANCEL_CHARGES_D2D,
    { order_id: id.optional, delivery_order_id: id.optional },
    (context) => {
      const { order } = ownOrder(context, context.fields.order_id ?? context.fields.delivery_order_id)
      const delivery = findDelivery(context.db, order.delivery_id)
      const fee = delivery ? cancelFee(delivery, order.order_status) : 0
      return { cancel_charges: fee ? amountText(fee) : '0' }
    },
  ),
]
