import { useUser } from '@/core/store/hooks'
import { getD2DCancelCharge } from '@/features/delivery/requests'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import { orderMoney, priceOfRest } from '@/features/orderRecord/rules/orderMoney'
import { roleIn } from '@/features/orderRecord/rules/roles'
import { checkPromoCode } from '@/features/purchase/checkPromoCode'
import type { RouteParams } from '@/navigation/routes'
import { amountOf, twoDecimals } from '@/toolkit/rules/money'
import { useDetail } from '@/toolkit/screens/useDetail'
import { useRequest, type Request } from '@/toolkit/screens/useRequest'
import type { RefundPlan } from './cancellation'

/** Gathers what the refund's summary shows: the order, its promo code's worth, and the fee for calling off its driver. */
export function useRefundPlan(params: RouteParams['CancelAndRedundStepTwo']): Request<RefundPlan> {
  const { order_id, reason = '', cancel_d2d = false } = params
  const user = useUser()
  const detail = useDetail(orderDetails, order_id)
  const order = detail.data
  const role = order && roleIn(order, user?.user_id)
  const quantity = params.quantity ?? amountOf(order?.quantity)

  // A code is priced on the items alone, as at checkout. Of a whole refund none stay.
  const price = order?.promocode ? priceOfRest(order, quantity) : 0
  const promo = useRequest(
    () => checkPromoCode({ price: twoDecimals(price), promocode: order?.promocode ?? '', expiry_check: '0' }),
    price ? `promo ${price}` : null,
  )

  const fee = useRequest(
    () => getD2DCancelCharge({ order_id, pay_amount: twoDecimals(order && orderMoney(order).deliveryCharge) }),
    order && cancel_d2d ? `fee ${order_id}` : null,
    { version: detail.loadedAt },
  )

  if (!order || !role) return { ...detail, data: null }
  // Until both are known, the summary would promise something else than what goes back. A code can be refused: then the
  // pieces that stay are too few for it.
  if (promo.state !== 'done' && promo.refusal === null) return { ...promo, data: null }
  if (cancel_d2d && !fee.data) return { ...fee, data: null }
  const cancelFee = amountOf(fee.data?.cancel_charges)
  return {
    ...detail,
    data: { order, role, quantity, reason, isOnlyDelivery: cancel_d2d, cancelFee, promo: promo.data },
  }
}
