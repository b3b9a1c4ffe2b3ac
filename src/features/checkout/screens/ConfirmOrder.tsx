import { HELP_PAGE_IDS } from '@/features/help/rules/helpPages'
import { useHelpPage } from '@/features/help/useHelpPage'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { OfferField } from '@/features/purchase/OfferField'
import { chosenPrice } from '@/features/purchase/rules/choice'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { ScreenProps } from '@/navigation/routes'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { HelpButton } from '@/toolkit/ui/buttons/HelpButton'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { DoorToDoorBlock } from '../blocks/DoorToDoorBlock'
import { DropOffSelector } from '../blocks/DropOffSelector'
import { HomeDeliveryBlock } from '../blocks/HomeDeliveryBlock'
import { OfferEditor } from '../blocks/OfferEditor'
import { PaymentBlock } from '../blocks/PaymentBlock'
import { PriceDetails } from '../blocks/PriceDetails'
import { ProductBlock } from '../blocks/ProductBlock'
import { PromoRow } from '../blocks/PromoRow'
import { ShippingBlock } from '../blocks/ShippingBlock'
import type { Checkout } from '../rules/checkout'
import { CheckoutPage } from './CheckoutPage'
import { useCheckoutForm } from './useCheckoutForm'

const { SHIPPING, PICKUP, DELIVERY } = ORDER_TYPE

/** The last step of an order or offer: what it costs, where it goes and how it is paid. */
export default function ConfirmOrder({ route }: ScreenProps<'confirmOrderScreen'>) {
  const help = useHelpPage(HELP_PAGE_IDS.MAKE_OFFER_DOOR_TO_DOOR_HELP)
  return (
    <CheckoutPage fromOffer={route.params?.fromOffer} right={<HelpButton onPress={help.open} />}>
      {(checkout) => <Confirmation checkout={checkout} />}
    </CheckoutPage>
  )
}

function Confirmation({ checkout }: { checkout: Checkout }) {
  const { product, purchase, home, doorToDoor, fromOffer, isDoorToDoor } = checkout
  const { orderType } = purchase
  const form = useCheckoutForm(checkout)
  const price = chosenPrice(product, purchase)
  /** Of an order, only the delivery changes. */
  const isChange = purchase.editDeliverOrderData !== null

  const footer = <FormBar label={fromOffer ? 'Confirm Offer' : 'Order'} busy={form.isBusy} onPress={form.submit} />

  return (
    <KeyboardPage pad={0} gap={0} footer={footer}>
      <ProductBlock
        product={product}
        purchase={purchase}
        price={price}
        onChangeChoice={isChange ? undefined : RootNavigation.backToStart}
      />
      <Divider />
      <Column pad={16} gap={12}>
        {isDoorToDoor && <DoorToDoorBlock draft={doorToDoor} />}
        {orderType === SHIPPING && (
          <ShippingBlock isEditable address={purchase} fromOffer={fromOffer} error={form.field('addressLine1').error} />
        )}
        {!checkout.isFree && <PaymentBlock checkout={checkout} {...form.field('means')} />}
        <PromoRow checkout={checkout} />
        {isDoorToDoor ? (
          <OfferField price={price} readOnly={isChange} {...form.field('offerAmount')} />
        ) : (
          fromOffer && <OfferEditor checkout={checkout} {...form.field('offerAmount')} />
        )}
        <PriceDetails checkout={checkout} />
        {orderType === PICKUP && product.vendors.length > 0 && (
          <DropOffSelector
            dropoffList={product.vendors}
            {...form.field('pickUpLocation')}
            onChange={({ vendor_id, sales_tax }) => form.set({ pickUpLocation: [vendor_id], tax: sales_tax })}
          />
        )}
        {orderType === DELIVERY && !isDoorToDoor && <HomeDeliveryBlock address={home} />}
      </Column>
    </KeyboardPage>
  )
}
