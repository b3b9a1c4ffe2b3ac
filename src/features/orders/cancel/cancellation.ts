import { configVicinora } from '@/core/config'
import { ORDER_STATUS_NAME as status, REFUND_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { partialRefundAmount } from '@/features/orderRecord/rules/orderMoney'
import { isDoorToDoor } from '@/features/orderRecord/rules/orderStatus'
import type { Cancellation, Order, Role } from '@/features/orderRecord/types'
import type { PromoRecord } from '@/features/purchase/types'
import { amountOf, twoDecimals } from '@/toolkit/rules/money'

/** What is about to be cancelled, and at which prices. */
export interface RefundPlan {
  order: Order
  role: Role
  /** The pieces that are refunded. */
  quantity: number
  /** The seller's. */
  reason: string
  /** The buyer calls off the driver, and the order of the items stays. */
  isOnlyDelivery: boolean
  /** What that costs, before tax. */
  cancelFee: number
  /** What the order's code makes of the pieces that stay. */
  promo: PromoRecord | null
}

/**
 * The fields of the request. The server refuses a higher fee than the one that it names, and says itself what of a whole payment
 * goes back.
 */
export function cancellation(plan: RefundPlan): Cancellation {
  const { order, role, quantity, reason, isOnlyDelivery, cancelFee, promo } = plan
  const { order_id, order_type, order_status } = order
  const isWhole = quantity === amountOf(order.quantity)
  const isAfterDriver = role === 'seller' && isDoorToDoor(order) && order_status === status.DELIVERY_CANCELLED
  const aboutDriver = { d2d_offer_id: order.door_to_door_detail?.id, d2d_cancel: '1' } as const

  return {
    refund_by: role,
    ...(isAfterDriver && aboutDriver),
    ...(isOnlyDelivery && {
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
