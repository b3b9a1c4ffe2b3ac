import { StyleSheet } from 'react-native'
import { paymentProvider } from '@/platform/payments/paymentProvider'
import { colors } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Field, type FieldNotes } from '@/toolkit/ui/fields/Field'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { ApplePayRow } from './cards/ApplePayRow'
import type { ApplePayOffer } from './cards/useApplePay'
import { BrandMark } from './cards/BrandMark'
import { expiryOf, maskedNumberOf, spokenCard } from './cards/cardTexts'
import { choosePayment } from './choosePayment'
import { canPay } from './paymentRule'
import type { PaymentMeans } from './types'
import { useLatestCard } from './useSavedCard'

interface Props extends FieldNotes {
  value: PaymentMeans | undefined
  onChange: (means: PaymentMeans | undefined) => void
  /** As for `choosePayment`. */
  remember?: boolean
  /** Offers Apple Pay too, where there is one. */
  applePay?: ApplePayOffer
}

/** The field of a checkout for how to pay: "Add Card" or the chosen card, and Apple Pay. */
export function PaymentRow({ value: chosen, onChange, remember, applePay, error, help }: Props) {
  // Once the price has changed, Apple Pay is chosen no more: `paymentRule` sees it the same way.
  const isOutdated = chosen?.kind === 'applePay' && !(applePay && canPay(chosen, applePay.total))
  // No card takes its place unasked, or the next press would charge it.
  const value = isOutdated ? undefined : chosen
  useLatestCard(value, onChange)

  const before = chosen?.kind === 'applePay' ? chosen.instead : chosen
  // Going back from the card screen keeps what was chosen before.
  const chooseCard = () => void choosePayment({ remember, chosen: before }).then((means) => means && onChange(means))

  return (
    <Field error={error} help={help}>
      <Column gap={12}>
        {!value && <AddCard hasError={!!error} onPress={chooseCard} />}
        {value && value.kind !== 'applePay' && <ChosenCard means={value} onPress={chooseCard} />}
        {applePay && paymentProvider.showApplePay && (
          <ApplePayRow offer={applePay} value={value} before={before} onChange={onChange} />
        )}
      </Column>
    </Field>
  )
}

const AddCard = ({ hasError, onPress }: { hasError: boolean; onPress: () => void }) => (
  <Touch label="Add Card" onPress={onPress}>
    <Row gap={8} padX={16} radius="card" style={[styles.add, hasError && { borderColor: colors.error }]}>
      <Icon name="credit-card" size={20} />
      <Column fill>
        <Text variant="title">Add Card</Text>
      </Column>
      <Text variant="title" color="action">
        Add
      </Text>
    </Row>
  </Touch>
)

function ChosenCard({ means, onPress }: { means: Exclude<PaymentMeans, { kind: 'applePay' }>; onPress: () => void }) {
  const { card } = means
  // A typed card shows its expiry as it was typed.
  const expiry = means.kind === 'new' ? expiryOf(card).padStart(5, '0') : expiryOf(card)
  return (
    <Touch label={`Card Details: ${spokenCard(card)}`} onPress={onPress}>
      <Row gap={12} padX={16} padY={12} radius="card" ground="page">
        <Column fill>
          <Row justify="between">
            <Text variant="title">Card Details</Text>
            <BrandMark card={card} />
          </Row>
          {means.kind === 'new' && <Text lines={1}>{means.holder}</Text>}
          <Text color="secondary">{`${maskedNumberOf(card)}  ${expiry}`}</Text>
        </Column>
        <Icon name="chevron-right" size={18} color="placeholder" />
      </Row>
    </Touch>
  )
}

const styles = StyleSheet.create({
  add: { height: 48, borderWidth: 1, borderColor: colors.hairline },
})
