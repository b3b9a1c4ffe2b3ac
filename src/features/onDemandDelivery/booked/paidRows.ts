import { TIP_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { readMarkers } from '@/features/orderRecord/rules/reviewMarkers'
import { amountOf } from '@/toolkit/rules/money'
import { isCancelled } from '../rules/bookingRules'
import { deliveryMoney } from '../rules/deliveryMoney'
import type { DeliveryOrderRecord } from '../types'

/** The lines for what was paid, as `MoneyRows` takes them. */
export function paidRows(delivery: DeliveryOrderRecord) {
  const hasTip = readMarkers(delivery).buyer_tip_status !== TIP_STATUS.NOT_YET
  const tip = hasTip ? amountOf(delivery.buyer_tip_amount) : 0
  return {
    miles: { label: 'Miles', value: `${delivery.miles} mi` },
    charge: { label: 'Delivery Charge', value: `$ ${delivery.delivery_charge}` },
    tax: { label: 'Tax', amount: deliveryMoney(delivery).taxAmount },
    tip: hasTip && { label: 'Tip', amount: tip },
    paid: { label: 'Pay Amount', amount: amountOf(delivery.pay_amount) + tip },
  }
}

/** The fee includes its tax. */
export const cancelFeeRow = (fee: number | null) => !!fee && { label: 'Delivery Cancel Fee + Tax', amount: fee }

/** The card of a delivery that is over and refunded. What its driver has given back before stands with the extra charges. */
export function refundRows(delivery: DeliveryOrderRecord) {
  const { charge, tax, paid } = paidRows(delivery)
  const fee = isCancelled(delivery.order_status) ? amountOf(delivery.delivery_cancel_fee) : 0
  const refund = delivery.refund_amount ? amountOf(delivery.refund_amount) : deliveryMoney(delivery, fee).refund
  return { rows: [charge, tax, paid, cancelFeeRow(fee)], total: { label: 'Refund Amount', amount: refund } }
}
