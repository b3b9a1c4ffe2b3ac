import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { chatKey } from '@/features/chat/chatKey'
import { sendChatMessage } from '@/features/chat/sendChatMessage'
import type { OfferMessageProps } from '@/features/product/ownOffers'
import { ProductIntro } from '@/features/product/ProductIntro'
import { noPurchase } from '@/features/purchase/buyNowSlice'
import { OldVariantField } from '@/features/purchase/OldVariantField'
import { chosenPrice, chosenStock } from '@/features/purchase/rules/choice'
import { obviousChoices, variantRules } from '@/features/purchase/rules/choiceRules'
import { offerRules } from '@/features/purchase/rules/offerRules'
import type { Choices } from '@/features/purchase/types'
import { VariantChooser } from '@/features/purchase/VariantChooser'
import { useForm } from '@/toolkit/forms/useForm'
import { MakeOfferNewMessage } from '@/toolkit/rules/messages'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { AmountField } from '@/toolkit/ui/fields/AmountField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ModalContainer } from '@/toolkit/ui/overlays/ModalContainer'
import { Heading } from '@/toolkit/ui/text/Heading'

const sentText = 'Your Offer message has been sent to seller. Check your chat to see the message.'

/** The offer for a product without a way of delivery. It is no record but a chat message: the two settle it there. */
export default function MakeOfferMessage({ product, buyerId, onClosed }: OfferMessageProps) {
  const [visible, setVisible] = useState(true)
  const { product_id, user_id, name, variants, oldVariants } = product

  const form = useForm<Choices>({
    initial: { ...noPurchase, ...obviousChoices(product, null, noPurchase) },
    rules: (choices) => [
      ...variantRules(product, choices),
      ...offerRules(choices.offerAmount, product, chosenPrice(product, choices)),
    ],
    send: async ({ offerAmount, variant, multipleVariant }) => {
      const text = MakeOfferNewMessage(offerAmount, name, variant ?? multipleVariant.join(', '))
      const outcome = await sendChatMessage(chatKey({ productId: product_id, sellerId: user_id, buyerId }), text)
      // Otherwise the chat has said why, and the form stays as it is.
      if (outcome !== 'sent') return
      setVisible(false)
      toast(sentText, { duration: 2500 })
    },
  })
  const cancel = () => form.isBusy || setVisible(false)

  return (
    <ModalContainer visible={visible} onClose={cancel} onClosed={onClosed} label="Enter Your Offer">
      <HeaderBar
        title="Enter Your Offer"
        hasLongTitle
        hasBack={false}
        right={<TextLink label="Cancel" onPress={cancel} />}
      />
      <KeyboardPage
        gap={16}
        liftsFooter
        footer={<FormBar label="SEND OFFER" busy={form.isBusy} onPress={form.submit} />}
      >
        {(variants.length > 0 || oldVariants) && <Heading>Select Variants</Heading>}
        <VariantChooser
          variants={variants}
          placeholder={(title) => `Please select ${title}`}
          {...form.field('multipleVariant')}
        />
        {oldVariants && <OldVariantField {...oldVariants} {...form.field('variant')} />}

        {chosenStock(product, form.values) !== null && (
          <AmountField label="Offer" placeholder="Offer Amount" onSubmit={form.submit} {...form.field('offerAmount')} />
        )}

        <Divider />
        <ProductIntro product={product} price={chosenPrice(product, form.values)} />
      </KeyboardPage>
    </ModalContainer>
  )
}
