import { alert } from '@/core/signals/overlays'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import type { PaymentMeans } from '../types'
import { useApplePay, type ApplePayOffer } from './useApplePay'

interface Props {
  offer: ApplePayOffer
  value: PaymentMeans | undefined
  onChange: (means: PaymentMeans | undefined) => void
  /** The card chosen before Apple Pay, which counts again once that is removed. */
  before: PaymentMeans | undefined
}

const salmon = '#FA8072'

/** A button while nothing is settled, a row beside the saved card, and "Remove" once it is chosen. */
export function ApplePayRow({ offer, value, onChange, before }: Props) {
  const [ask, isBusy] = useApplePay(offer, (means) => onChange({ ...means, instead: before }))

  const askToRemove = () =>
    alert('Remove Apple Pay Method', 'Are you sure you want to remove apple pay from selected payment method ?', [
      { text: 'Confirm', onClick: () => onChange(before) },
      { text: 'Cancel' },
    ])

  if (!value || value.kind === 'new') {
    return <AppButton kind="dark" icon="brand-apple" label="PAY" about="Apple Pay" busy={isBusy} onPress={ask} />
  }

  const isChosen = value.kind === 'applePay'
  const row = (
    <Row gap={8} padX={16} radius="card" ground="text" style={{ height: 48 }}>
      <Icon name="brand-apple" size={20} color="white" />
      <Column fill>
        <Text variant="title" color="white">
          {isChosen ? 'Pay Selected' : 'Pay'}
        </Text>
      </Column>
      {isChosen ? (
        <Touch label="Remove Apple Pay" hitSlop={12} onPress={askToRemove}>
          <Text variant="title" style={{ color: salmon }}>
            Remove
          </Text>
        </Touch>
      ) : (
        <Icon name="chevron-right" size={18} color="white" />
      )}
    </Row>
  )
  return isChosen ? (
    row
  ) : (
    <Touch label="Apple Pay" onPress={() => ask()}>
      {row}
    </Touch>
  )
}
