import { configVicinora } from '@/core/config'
import { mayCancelDelivery } from '@/features/orderRecord/rules/mayCancel'
import { partialRefundAmount } from '@/features/orderRecord/rules/orderMoney'
import { isDoorToDoor } from '@/features/orderRecord/rules/orderStatus'
import type { Cancellation, Order, Role } from '@/features/orderRecord/types'
import type { PromoRecord } from '@/features/purchase/types'
import { amountOf, twoDecimals } from '@/toolkit/rules/money'
import { constTypes } from '@/toolkit/rules/vocabulary'

const { ORDER_STATUS_NAME: status, REFUND_STATUS } = constTypes

/** What is about to be cancelled, and at which prices. */
export interface RefundPlan {
  order: Order
  role: Role
  /** The pieces that are refunded. */
  quantity: number
  /** The seller's. */
  reason: string
  isOnlyDelivery: boolean
  /** What calling off the driver costs, before tax. */
  cancelFee: number
  /** The order's code, priced again: for the buyer on all pieces, for the seller on those that stay. */
  promo: PromoRecord | null
}

/** A buyer who cancels once a driver is sought calls off that driver, which may cost a fee. */
export const callsOffDriver = (order: Order, role: Role) => isDoorToDoor(order) && mayCancelDelivery(order, role)

/** The fields of the request. */
export function cancellation({ order, role, quantity, reason, cancelFee, promo }: RefundPlan): Cancellation {
  const { order_id, order_type, order_status } = order
  const isWhole = quantity === amountOf(order.quantity)
  const isAfterDriver = role === 'seller' && isDoorToDoor(order) && order_status === status.DELIVERY_CANCELLED
  const aboutDriver = { d2d_offer_id: order.door_to_door_detail?.id, d2d_cancel: '1' } as const

  return {
    refund_by: role,
    ...(isAfterDriver && aboutDriver),
    ...(callsOffDriver(order, role) && {
      ...aboutDriver,
      delivery_cancel_fee: cancelFee ? twoDecimals(cancelFee) : '',
    }),
    order_id,
    order_type,
    phase: order.product?.phase || configVicinora.phase,
    order_status: isWhole ? status.REFUND : order_status,
    refund_status: isWhole ? REFUND_STATUS.FULL_REFUND : REFUND_STATUS.PARTIAL_REFUND,
    quantity: String(quantity),
    refund_amount: twoDecimals(isWhole ? order.pay_amount : partialRefundAmount(order, quantity, promo)),
    cancel_reason: role === 'buyer' ? 'buyer cancelled' : reason,
  }
}
