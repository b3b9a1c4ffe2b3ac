import type { SignedInContext } from '../../api/endpoints'
import { id } from '../../api/fields'
import { ownOrder } from './orders'

/** The fields of a request that is about an order or about an on-demand delivery. */
export const orderNameShape = { order_id: id.optional, delivery_order_id: id.optional }

/** `ownOrder` for such a request. The role is the caller's real one, whichever the form claims. */
export const namedOrder = (context: SignedInContext<typeof orderNameShape>) =>
  ownOrder(context, context.fields.order_id ?? context.fields.delivery_order_id)
