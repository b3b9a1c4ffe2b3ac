import { discountType } from './codes'

interface Coupon {
  discount_type: string
  discount_value: string
}

/** What a coupon takes off: "$15 Off", "25% Off". */
export function couponText({ discount_type, discount_value }: Coupon) {
  const value = discount_value || '00'
  if (discount_type === discountType.dollars) return `$${value} Off`
  return `${value}${discount_type === discountType.percent ? '%' : ''} Off`
}

/** Empty for an option without a discount. */
export const percentOff = (percentage: string) => (Number(percentage) > 0 ? `${percentage}% off` : '')
