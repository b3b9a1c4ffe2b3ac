import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { readUnderLoader, underLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import { getD2DCancelCharge } from '@/features/delivery/requests'
import { ORDER_STATUS_NAME } from '@/features/orderRecord/rules/orderCodes'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { twoDecimals } from '@/toolkit/rules/money'
import { useRequest } from '@/toolkit/screens/useRequest'
import { deliveryDetails } from '../openDelivery'
import { cancelDeliveryODD } from '../requests'
import { isWaiting } from '../rules/bookingRules'
import { withTax } from '../rules/deliveryMoney'
import type { DeliveryOrderRecord } from '../types'
import { showChangedDelivery } from './showChangedDelivery'

function confirm(fee: number) {
  const question = 'Are you sure you want to \ncancel delivery & refund charges ?'
  const text = fee ? `${question}\n\nDelivery Cancel Fee + Tax - ${twoDecimals(fee)}` : question
  return askToConfirm('Cancel Delivery', text, ['Yes', 'No'])
}

/** What cancelling costs now, tax included, and the way to do it. The fee is null until the server has named it. */
export function useDeliveryCancelling(delivery: DeliveryOrderRecord) {
  const dispatch = useAppDispatch()
  const { delivery_order_id, order_status, pay_amount } = delivery
  const isFree = order_status === ORDER_STATUS_NAME.PENDING_IN_AIR
  const askForFee = () => getD2DCancelCharge({ delivery_order_id, pay_amount })
  // Another status asks anew, and no older answer stands in meanwhile.
  const charge = useRequest(askForFee, isFree ? null : `fee of ${delivery_order_id} in ${order_status}`, {
    reloadsOnReturn: true,
  })
  const feeOf = (answer: typeof charge.data) => answer && withTax(answer.cancel_charges, delivery)
  const fee = isFree ? 0 : feeOf(charge.data)

  // It may have been cancelled here or on another device, or its driver has set out: no refund is promised any more.
  const leave = useEffectEvent(() => dispatch(showChangedDelivery(delivery_order_id)))
  const isOver = useIsFocused() && !isWaiting(order_status)
  useEffect(() => {
    if (isOver) leave()
  }, [isOver])

  const send = async (agreedFee: number) => {
    const delivery_cancel_fee = twoDecimals(agreedFee)
    const { ok, failure } = await cancelDeliveryODD({ delivery_order_id, order_status, delivery_cancel_fee })
    if (failure) return
    // After a refusal too: the driver may have set out, or the fee has risen.
    const { data: fresh } = await dispatch(deliveryDetails.ask(delivery_order_id))
    if (ok && !fresh) dispatch(showChangedDelivery(delivery_order_id))
    else if (!fresh || isWaiting(fresh.order_status)) charge.reload()
  }

  const [cancel, isBusy] = useSubmit(async () => {
    const due = fee ?? feeOf((await readUnderLoader(askForFee))?.data ?? null)
    if (fee === null) charge.reload()
    if (due !== null && (await confirm(due))) await underLoader(send(due))
  })

  return { fee, cancel, isBusy }
}
