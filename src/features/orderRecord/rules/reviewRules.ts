/** Who may review and tip, and what a tip looks like. An on-demand delivery takes part as an order of the type "4". */
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { ValidationOfDecimalPrice } from '@/toolkit/rules/validators'
import type { Order, ReviewMarkers, Role } from '../types'
import { ORDER_STATUS_NAME, TIP_STATUS } from './orderCodes'
import { arrivedStatuses, isDoorToDoor, isOnDemand, type OrderKind } from './orderStatus'

/** What an order's row in a list knows too. */
export type ReviewState = OrderKind &
  ReviewMarkers &
  Pick<Order, 'order_status'> &
  Partial<Pick<Order, 'lock_extracharge'>>

export const mayReview = (order: ReviewState, role: Role) =>
  arrivedStatuses.includes(order.order_status) && order[`${role}_review`] === '0'

/** The driver of a car gets no tip. */
export const tipApplies = (order: ReviewState) =>
  order.order_status === ORDER_STATUS_NAME.DRIVER_DELIVERY_COMPLETE && (isDoorToDoor(order) || isOnDemand(order))

export const mayTip = (order: ReviewState, role: Role) =>
  tipApplies(order) && order[`${role}_tip_status`] === TIP_STATUS.NOT_YET && order.lock_extracharge !== '1'

/** The type of order whose prompts are shown. Every delivery that isn't door to door has those of a pick-up. */
export const reviewedType = (order: OrderKind) =>
  order.home_delivery && !isDoorToDoor(order) && !isOnDemand(order) ? ORDER_TYPE.PICKUP : order.order_type

export const longestComment = 1000

export const tipRules = (tip_amount: string): FieldRule<'tip_amount'>[] => [
  [ValidationOfDecimalPrice(tip_amount), 'Tip invalid.', 'tip_amount'],
  [Number(tip_amount) > 0, 'Tip cannot be 0.', 'tip_amount'],
]
