import { useState } from 'react'
import { View } from 'react-native'
import { postCard } from './postCard'
import { formatCard, wrongPartOf, type TypedCard } from './typedCard'
import type { CardFieldsProps, CardInput, CardPart, PaymentProvider } from './types'

const inputs = {
  number: { label: 'Card Number', placeholder: '#### #### #### ####', autoComplete: 'cc-number' },
  expiry: { label: 'MM/YY', placeholder: 'MM/YY', autoComplete: 'cc-exp' },
  cvc: { label: 'CVV', placeholder: 'CVV', autoComplete: 'cc-csc' },
} satisfies Record<CardPart, Partial<CardInput>>

function CardFields({ onChange, renderInput }: CardFieldsProps) {
  const [card, setCard] = useState<TypedCard>({ number: '', expiry: '', cvc: '' })

  const input = (part: CardPart) =>
    renderInput(part, {
      ...inputs[part],
      keyboardType: 'number-pad',
      value: card[part],
      onChange: (text) => {
        const typed = formatCard({ ...card, [part]: text })
        setCard(typed)
        onChange({ wrongPart: wrongPartOf(typed), createPaymentMethod: (billing) => postCard(typed, billing) })
      },
    })

  return (
    <>
      {input('number')}
      <View style={{ flexDirection: 'row', gap: 12 }}>
        <View style={{ flex: 1 }}>{input('expiry')}</View>
        <View style={{ flex: 1 }}>{input('cvc')}</View>
      </View>
    </>
  )
}

/** Our own three fields, and the provider's plain web call. It has no Apple Pay. */
export const httpProvider: PaymentProvider = { CardFields }
