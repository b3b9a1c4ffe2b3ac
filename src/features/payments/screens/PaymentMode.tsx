import { useState } from 'react'
import { ScrollView } from 'react-native'
import type { ScreenProps } from '@/navigation/routes'
import { useForm } from '@/toolkit/forms/useForm'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ApplePayButton } from '../ApplePayButton'
import { sheetFor } from '../askApplePay'
import { useAnswer } from '../awaitScreen'
import { CardChoices } from '../CardChoices'
import { CardForm } from '../CardForm'
import type { PaymentMeans } from '../types'
import { useSavedCard } from '../useSavedCard'

/** Answers `choosePayment`. */
export default function PaymentMode({ route }: ScreenProps<'paymentModeScreen'> | ScreenProps<'paymentModeScreen2'>) {
  const applePay = route.name === 'paymentModeScreen2' ? route.params : undefined
  const answer = useAnswer(route)
  const saved = useSavedCard()
  const [isAdding, setAdding] = useState(false)
  const [takesSaved, setTakesSaved] = useState(route.params?.chosen === 'saved')
  const means: PaymentMeans | undefined = takesSaved && saved.card ? { kind: 'saved', card: saved.card } : undefined
  const { set, submit } = useForm<{ means: PaymentMeans | undefined }>({
    draft: { means },
    onChange: (changes) => setTakesSaved(changes.means !== undefined),
    rules: ({ means }) => [[means !== undefined, 'Select a payment method.', 'means']],
    toastOptions: { type: 'warning' },
    send: ({ means }) => means && { next: () => answer(means) },
  })

  const addCard = () => {
    set({ means: undefined })
    setAdding(true)
  }

  if (isAdding) {
    return <CardForm remember={route.params?.remember} onSave={answer} onClose={() => setAdding(false)} />
  }
  return (
    <Column fill ground="surface">
      <HeaderBar title="Card Details" />
      <ScrollView>
        <Column pad={16}>
          <CardChoices saved={saved} value={means} onChange={(means) => set({ means })} onAddCard={addCard}>
            {applePay && <ApplePayButton sheet={sheetFor(applePay.name, applePay.payAmount)} onChoose={answer} />}
          </CardChoices>
        </Column>
      </ScrollView>
      <FormBar label="Save" onPress={submit} />
    </Column>
  )
}
