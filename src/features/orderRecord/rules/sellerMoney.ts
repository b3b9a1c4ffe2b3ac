/** The seller's side of an order or offer, in dollars. */
import { hasFlatShipping } from '@/features/product/rules/deliveryMethods'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import type { ProductDetails } from '@/features/product/types'
import { amountOf, rounded } from '@/toolkit/rules/money'
import type { Order } from '../types'

const { SHIPPING, PICKUP } = ORDER_TYPE

export type Sale = Pick<
  Order,
  'order_type' | 'item_cost' | 'quantity' | 'shipping_charge' | 'comm_type' | 'comm_per' | 'commission'
>

export type SellerTerms = Pick<ProductDetails, 'phase' | 'dropoff_fee'> &
  Partial<Pick<ProductDetails, 'commission_type' | 'commission_percentage'>>

function countCommission(price: number, value: string | undefined, type: string | undefined) {
  if (type === 'percentage') return rounded((price * amountOf(value)) / 100)
  return type === 'flate_rate' ? rounded(amountOf(value)) : 0
}

/** As it was fixed at checkout, or else as the listing says. */
function unitCommissionOf({ item_cost, comm_type, comm_per, commission }: Sale, product: SellerTerms) {
  const price = amountOf(item_cost)
  if (!comm_per) return countCommission(price, product.commission_percentage, product.commission_type)
  return countCommission(price, comm_type === 'flate_rate' ? commission : comm_per, comm_type)
}

/** `refunded` counts pieces, and `tip` is what the seller has given the driver. */
export function sellerMoney(
  sale: Sale,
  product: SellerTerms,
  { refunded = 0, tip }: { refunded?: number; tip?: string | null } = {},
) {
  const unitCommission = unitCommissionOf(sale, product)
  const unitNet = rounded(amountOf(sale.item_cost) - unitCommission)
  const quantity = amountOf(sale.quantity)
  const remaining = quantity - refunded
  const dropOffFee = sale.order_type === PICKUP ? amountOf(product.dropoff_fee) : 0
  const isPaidShipping = sale.order_type === SHIPPING && hasFlatShipping(product)
  const shippingAmount = isPaidShipping ? amountOf(sale.shipping_charge) : 0

  const estimatedPayment = unitNet * quantity - (unitNet ? dropOffFee : 0) + shippingAmount
  const newEstimatedPayment = remaining ? unitNet * remaining - dropOffFee + shippingAmount : 0

  return {
    unitCommission,
    dropOffFee,
    shippingAmount,
    remaining,
    /** For the whole order, before refunds and the tip. */
    estimatedPayment,
    /** For the pieces that remain. */
    newEstimatedPayment,
    /** The price of the refunded pieces, commission included. */
    refundAmount: amountOf(sale.item_cost) * refunded,
    /** After refunds and the tip. Nothing is taken from a seller who has refunded all. */
    payment: remaining ? (refunded ? newEstimatedPayment : estimatedPayment) - amountOf(tip) : 0,
  }
}
