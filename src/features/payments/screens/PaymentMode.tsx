import { useState } from 'react'
import { ScrollView } from 'react-native'
import { toast } from '@/core/signals/overlays'
import type { ScreenProps } from '@/navigation/routes'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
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
  const [means, setMeans] = useState<PaymentMeans>()
  const [isAdding, setAdding] = useState(false)

  const addCard = () => {
    setMeans(undefined)
    setAdding(true)
  }
  const save = () => (means ? answer(means) : toast('Select a payment method.', { type: 'warning' }))

  if (isAdding) {
    return (
      <CardForm remember={route.params?.alwaysRemember || undefined} onSave={answer} onClose={() => setAdding(false)} />
    )
  }
  return (
    <Column fill ground="surface">
      <HeaderBar title="Card Details" />
      <ScrollView>
        <Column pad={16}>
          <CardChoices saved={saved} value={means} onChange={setMeans} onAddCard={addCard}>
            {applePay && <ApplePayButton sheet={sheetFor(applePay.name, applePay.payAmount)} onChoose={answer} />}
          </CardChoices>
        </Column>
      </ScrollView>
      <BottomBar>
        <AppButton fill label="Save" onPress={save} />
      </BottomBar>
    </Column>
  )
}
