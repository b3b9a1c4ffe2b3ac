import { askToConfirm } from '@/core/signals/askToConfirm'
import { PaymentRow } from '@/features/payments/PaymentRow'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import type { ScreenProps } from '@/navigation/routes'
import { twoDecimals } from '@/toolkit/rules/money'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { HomeDeliveryBlock } from '../blocks/HomeDeliveryBlock'
import { ProductBlock } from '../blocks/ProductBlock'
import { ShippingBlock } from '../blocks/ShippingBlock'
import type { Checkout } from '../rules/checkout'
import { CheckoutPage } from './CheckoutPage'
import { useCheckoutForm } from './useCheckoutForm'

const { SHIPPING, PICKUP, DELIVERY } = ORDER_TYPE

/** A short checkout for a purchase in which all has been chosen: the amount to pay, the address and the card. */
export default function ConfirmPurchase({ route }: ScreenProps<'confirmPurchaseScreen'>) {
  return (
    <CheckoutPage editsInPlace fromOffer={route.params?.fromOffer}>
      {(checkout) => <Summary checkout={checkout} />}
    </CheckoutPage>
  )
}

function questionFor({ purchase, fromOffer }: Checkout) {
  if (fromOffer) {
    const text =
      'Click Send Offer to confirm your offer.Offer expires in 24 hours. Once seller accepts offer, your order will be placed automatically.'
    return { title: 'Confirm Offer', text, yes: 'Send Offer' }
  }
  const whatHappens =
    purchase.orderType === PICKUP
      ? 'Seller will Drop-off item(s) at your selected Vicinora location.'
      : 'Your order will be delivered at your home.'
  return { title: 'Confirm and Buy', text: `${whatHappens} Confirm to complete purchase.`, yes: 'Confirm' }
}

const ask = ({ title, text, yes }: ReturnType<typeof questionFor>) => askToConfirm(title, text, [yes, 'Cancel'])

function Summary({ checkout }: { checkout: Checkout }) {
  const { product, purchase, home, amounts, fromOffer, isDoorToDoor } = checkout
  const { orderType } = purchase
  const goesAtOnce = orderType === SHIPPING || purchase.editDeliverOrderData !== null
  const form = useCheckoutForm(checkout, goesAtOnce ? undefined : () => ask(questionFor(checkout)))

  return (
    <KeyboardPage pad={0} gap={0} footer={<FormBar label="Order" busy={form.isBusy} onPress={form.submit} />}>
      <ProductBlock product={product} purchase={purchase} price={twoDecimals(amounts.payAmount)} />
      <Divider />
      <Column pad={16} gap={12}>
        {orderType === SHIPPING && (
          <ShippingBlock address={purchase} fromOffer={fromOffer} error={form.field('addressLine1').error} />
        )}
        {!checkout.isFree && <PaymentRow {...form.field('means')} />}
        {orderType === DELIVERY && !isDoorToDoor && <HomeDeliveryBlock address={home} />}
      </Column>
    </KeyboardPage>
  )
}
