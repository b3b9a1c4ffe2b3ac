import { useState, type ReactNode } from 'react'
import { ScrollView } from 'react-native'
import { toast } from '@/core/signals/overlays'
import { ApplePayButton } from '@/features/payments/ApplePayButton'
import { sheetFor } from '@/features/payments/askApplePay'
import { CardChoices } from '@/features/payments/CardChoices'
import { CardForm } from '@/features/payments/CardForm'
import { noCardText } from '@/features/payments/paymentRule'
import type { PaymentMeans } from '@/features/payments/types'
import { useSavedCard } from '@/features/payments/useSavedCard'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  title: string
  /** What is paid for. It stands above the fee. */
  children?: ReactNode
  /** `name` is for Apple's sheet. */
  fee: { label: string; name: string; price: string }
  /** Nothing can be confirmed. */
  disabled?: boolean
  /** What "Confirm Payment" says when the saved card was merely not chosen. */
  unchosenText?: string
  /** `wantsNewCard`: there is no saved card, or the person has last turned to "Add new card". */
  onPay: (means: PaymentMeans, wantsNewCard: boolean) => void
}

/** A fee with the ways to pay it. Saving a new card is paying with it, and it stays for another try. */
export function FeePage({ title, children, fee, disabled, unchosenText = noCardText, onPay }: Props) {
  const saved = useSavedCard()
  const [means, setMeans] = useState<PaymentMeans>()
  const [step, setStep] = useState<'choosing' | 'adding' | 'added'>('choosing')
  const wantsNewCard = step !== 'choosing' || !(saved.card || saved.isExpected)

  const choose = (chosen: PaymentMeans | undefined) => {
    setMeans(chosen)
    setStep('choosing')
  }
  const addCard = () => {
    setMeans(undefined)
    setStep('adding')
  }
  const saveCard = (card: PaymentMeans) => {
    setMeans(card)
    setStep('added')
    if (!disabled) onPay(card, true)
  }
  const confirm = () =>
    means ? onPay(means, wantsNewCard) : toast(wantsNewCard ? noCardText : unchosenText, { type: 'warning' })

  if (step === 'adding') {
    return <CardForm remember={false} namePlaceholder="Card Name" onSave={saveCard} onClose={() => setStep('added')} />
  }
  return (
    <Column fill ground="surface">
      <HeaderBar title={title} />
      <ScrollView>
        <Column pad={16} gap={16}>
          {children}
          <Row gap={16} justify="between">
            <Text variant="heading" lines={1} style={{ flexShrink: 1 }}>
              {fee.label}
            </Text>
            <Row ground="text" radius="full" padX={16} padY={6}>
              <Text variant="heading" color="white">{`$ ${fee.price}`}</Text>
            </Row>
          </Row>
          <CardChoices saved={saved} value={means} onChange={choose} onAddCard={addCard} />
          <ApplePayButton
            sheet={sheetFor(fee.name, fee.price)}
            disabled={disabled}
            onChoose={(applePay) => onPay(applePay, wantsNewCard)}
          />
        </Column>
      </ScrollView>
      <FormBar label="Confirm Payment" disabled={disabled} onPress={confirm} />
    </Column>
  )
}
