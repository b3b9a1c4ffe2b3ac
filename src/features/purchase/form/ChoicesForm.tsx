import { useAppDispatch, useSettings } from '@/core/store/hooks'
import { openConversation } from '@/features/chat/openConversation'
import { refuseSecondOffer, usePendingOffer } from '@/features/product/ownOffers'
import { deliveryMethods, offersDoorToDoor } from '@/features/product/rules/deliveryMethods'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import type { ProductDetails } from '@/features/product/types'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { Field } from '@/toolkit/ui/fields/Field'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Text } from '@/toolkit/ui/text/Text'
import { OfferField } from '../OfferField'
import { OldVariantField } from '../OldVariantField'
import { priceHomeDelivery } from '../priceHomeDelivery'
import { ProductStrip } from '../ProductStrip'
import { QuantityStepper } from '../QuantityStepper'
import { chosenPrice, chosenStock } from '../rules/choice'
import { choiceRules } from '../rules/choiceRules'
import { nextStep } from '../rules/nextStep'
import { offerRules } from '../rules/offerRules'
import { usePromoCheck } from '../usePromoCheck'
import { VariantChooser } from '../VariantChooser'
import { DeliveryHelp } from './DeliveryHelp'
import { useChoices } from './useChoices'
import { useLeadOn } from './useLeadOn'

interface Props {
  product: ProductDetails
  buyerId: string
  fromOffer: boolean
}

/** Asks how a product that can be bought shall come, in which variant, and how many. */
export function ChoicesForm({ product, buyerId, fromOffer }: Props) {
  const dispatch = useAppDispatch()
  const settings = useSettings()
  const { draft, onChange } = useChoices(product)
  const pendingOffer = usePendingOffer(product.product_id)
  const roads = useLeadOn(product, buyerId, fromOffer)

  const price = chosenPrice(product, draft)
  const stock = chosenStock(product, draft)
  const isDoorToDoor = draft.orderType === ORDER_TYPE.DELIVERY && offersDoorToDoor(product, settings)
  // The seller has to agree to a time, so whatever goes door to door is an offer.
  const isOffer = fromOffer || isDoorToDoor

  usePromoCheck(product, isOffer)

  const form = useForm({
    draft,
    onChange,
    rules: (choices) => [
      ...(isOffer ? offerRules(choices.offerAmount, product, price) : []),
      ...choiceRules(product, settings, choices),
    ],
    send: async (choices) => {
      const step = nextStep(product, settings, choices.orderType)
      const ok = step !== 'homeDeliveryAddress' || (await dispatch(priceHomeDelivery(product)))
      return ok ? { next: () => roads[step](choices) } : { ok }
    },
  })
  const method = form.field('orderType')

  const next = () => {
    if (!isOffer || !pendingOffer) return form.submit()
    refuseSecondOffer(pendingOffer, fromOffer ? '' : ' Please select different method if available to continue.')
  }

  useDiscardGuard(true, {
    title: fromOffer ? 'Exit Offer' : 'Exit Checkout',
    text: "You'll lose all progress you've made so far. Are you sure you want to exit ?",
    answers: ['Exit', 'Cancel'],
  })

  return (
    <KeyboardPage gap={24} footer={<FormBar label="Next" onPress={next} />}>
      <Column gap={16}>
        <ProductStrip
          product={product}
          price={price}
          picture={{ size: 60, height: 75 }}
          right={
            <IconButton
              icon="message-circle"
              size={24}
              label="Chat with the seller"
              onPress={() => openConversation({ productId: product.product_id, sellerId: product.user_id, buyerId })}
            />
          }
        />
        <Divider />
        <DeliveryHelp isDoorToDoor={isDoorToDoor} />
      </Column>

      <Column gap={8}>
        <Text variant="title">Delivery method :</Text>
        <Field error={method.error}>
          <Row wrap gap={8} role="group" aria-label="Delivery method">
            {deliveryMethods(product, settings).map(({ name, orderType }) => (
              <Chip
                key={name}
                label={name}
                chosen={orderType === method.value}
                onPress={() => method.onChange(orderType)}
              />
            ))}
          </Row>
        </Field>
      </Column>

      {isOffer && <OfferField price={price} autoFocus={fromOffer} onSubmit={next} {...form.field('offerAmount')} />}

      <VariantChooser
        variants={product.variants}
        {...form.field('multipleVariant')}
        onChange={(multipleVariant) => form.set({ multipleVariant, quantity: 1 })}
      />
      {product.oldVariants && <OldVariantField {...product.oldVariants} {...form.field('variant')} />}

      {stock !== null && (
        <Row justify="between" gap={12} style={{ minHeight: 46 }}>
          <Column gap={2}>
            <Text variant="title">Qty :</Text>
            {stock > 0 && <Text variant="note" color="secondary">{`Available Qty : ${stock}`}</Text>}
          </Column>
          <QuantityStepper stock={stock} {...form.field('quantity')} />
        </Row>
      )}
    </KeyboardPage>
  )
}
