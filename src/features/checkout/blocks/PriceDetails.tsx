import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { dollars } from '@/toolkit/rules/money'
import { Column } from '@/toolkit/ui/layout/Box'
import { MoneyRows, type MoneyRow } from '@/toolkit/ui/layout/MoneyRows'
import type { Checkout } from '../rules/checkout'
import { Outlined } from './Outlined'

const { SHIPPING, DELIVERY } = ORDER_TYPE

const taxComesLater = { note: '* Tax will be added after adding your shipping/pick up address.' }

function changeRow({ changeFee }: Checkout['amounts']): MoneyRow {
  return changeFee
    ? { label: 'Delivery change fee', amount: changeFee }
    : { note: '* Change order for no extra charge.' }
}

/** What the amount to pay is made of. */
export function PriceDetails({
  checkout: { product, purchase, amounts, fromOffer, isDoorToDoor },
}: {
  checkout: Checkout
}) {
  const { promoBasePrice, shippingAmount, pickUpFee, homeDeliveryFee } = amounts
  const hasNoAmount = fromOffer && purchase.offerAmount === ''
  const shipsFree = purchase.orderType === SHIPPING && product.shipsFree
  const comesHome = purchase.orderType === DELIVERY && !isDoorToDoor

  return (
    <Outlined padY={4}>
      <Column fill>
        <MoneyRows
          title="Price Details"
          rows={[
            hasNoAmount ? { label: 'Item Price', value: '$ ' } : { label: 'Item Price', amount: promoBasePrice },
            { label: 'Qty', value: purchase.quantity },
            shippingAmount > 0 && { label: 'Shipping', amount: shippingAmount },
            shipsFree && { label: 'Shipping', value: 'Free' },
            pickUpFee > 0 && { label: 'PickUp Fee', amount: pickUpFee },
            comesHome && { label: 'Delivery', value: homeDeliveryFee ? dollars(homeDeliveryFee) : 'Free' },
            amounts.discountAmount > 0 && { label: 'Promo', value: `- ${dollars(amounts.discountAmount)}` },
            purchase.tax ? { label: 'Sales Tax', amount: amounts.taxAmount } : taxComesLater,
            isDoorToDoor && purchase.editDeliverOrderData && changeRow(amounts),
            isDoorToDoor && { label: 'Delivery Charge', amount: amounts.platformDeliveryCharge },
          ]}
          total={{ label: 'Pay', amount: amounts.payAmount }}
        />
      </Column>
    </Outlined>
  )
}
