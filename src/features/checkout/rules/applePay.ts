import type { ApplePaySheet } from '@/features/payments/types'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import type { Checkout } from './checkout'
import { choosePickUp, isComplete } from './destination'

const { SHIPPING, PICKUP } = ORDER_TYPE

/** Apple's sheet names the final amount, which depends on the place. */
export const missingForApplePay = ({ purchase }: Checkout) =>
  firstFailing([
    [purchase.orderType !== SHIPPING || isComplete(purchase), 'Please enter your full address.'],
    [purchase.orderType !== PICKUP || purchase.pickUpLocation.length > 0, choosePickUp],
  ])

export const applePaySheet = ({ product, purchase, amounts }: Checkout): ApplePaySheet => ({
  lines: [
    { label: `${product.name} by ${product.seller?.first_name ?? ''}`, amount: amounts.orderTotal },
    ...(purchase.orderType === SHIPPING ? [{ label: 'Shipping Charge', amount: amounts.shippingAmount }] : []),
    { label: 'Tax', amount: amounts.taxAmount },
  ],
  total: amounts.payAmount,
})
