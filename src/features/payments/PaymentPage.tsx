import { useState, type ReactNode } from 'react'
import { ScrollView } from 'react-native'
import { toast } from '@/core/signals/overlays'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ApplePayButton } from './ApplePayButton'
import { sheetFor } from './askApplePay'
import { CardChoices } from './CardChoices'
import { CardForm } from './CardForm'
import { noCardText } from './paymentRule'
import type { Amount, PaymentMeans } from './types'
import { useSavedCard } from './useSavedCard'

interface Props {
  title: string
  /** What is paid for. It stands above the ways to pay. */
  children?: ReactNode
  /** The button at the foot. */
  label: string
  /** Nothing can be paid. */
  disabled?: boolean
  /** Offers Apple Pay too, with a sheet of one line. */
  applePay?: { name: string; amount: Amount }
  /** What is chosen at first. */
  chosen?: PaymentMeans
  /** As for `CardForm`. */
  remember?: boolean
  /** What the button says while there is no card, and what it says when the saved one was merely not chosen. */
  missingText?: string
  unchosenText?: string
  /** `wantsNewCard`: there is no saved card, or the person has last turned to "Add new card". */
  onPay: (means: PaymentMeans, wantsNewCard: boolean) => void
}

/** Asks how to pay. Saving a new card is paying with it, and it stays for another try. */
export function PaymentPage(props: Props) {
  const { title, children, label, disabled, applePay, remember, onPay } = props
  const { missingText = noCardText, unchosenText = missingText } = props
  const saved = useSavedCard()
  const [takesSaved, setTakesSaved] = useState(props.chosen?.kind === 'saved')
  const [added, setAdded] = useState(props.chosen?.kind === 'new' ? props.chosen : undefined)
  const [step, setStep] = useState<'choosing' | 'adding' | 'added'>('choosing')
  const means = takesSaved && saved.card ? { kind: 'saved' as const, card: saved.card } : added
  const wantsNewCard = step !== 'choosing' || !(saved.card || saved.isExpected)

  const turnTo = (next: typeof step, choice?: PaymentMeans) => {
    setTakesSaved(choice?.kind === 'saved')
    setAdded(choice?.kind === 'new' ? choice : undefined)
    setStep(next)
  }
  const saveCard = (card: PaymentMeans) => {
    turnTo('added', card)
    if (!disabled) onPay(card, true)
  }
  const confirm = () =>
    means ? onPay(means, wantsNewCard) : toast(wantsNewCard ? missingText : unchosenText, { type: 'warning' })

  if (step === 'adding') return <CardForm remember={remember} onSave={saveCard} onClose={() => setStep('added')} />
  return (
    <Column fill ground="surface">
      <HeaderBar title={title} />
      <ScrollView>
        <Column pad={16} gap={16}>
          {children}
          <CardChoices
            saved={saved}
            value={means}
            onChange={(choice) => turnTo('choosing', choice)}
            onAddCard={() => turnTo('adding')}
          />
          {applePay && (
            <ApplePayButton
              sheet={sheetFor(applePay.name, applePay.amount)}
              disabled={disabled}
              onChoose={(applePay) => onPay(applePay, wantsNewCard)}
            />
          )}
        </Column>
      </ScrollView>
      <FormBar label={label} disabled={disabled} onPress={confirm} />
    </Column>
  )
}
