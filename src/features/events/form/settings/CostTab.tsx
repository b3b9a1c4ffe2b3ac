import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column } from '@/toolkit/ui/layout/Box'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { keepCost } from '../../rules/cost'
import { SettingCard } from './SettingCard'
import { useEventDraft } from '../eventFormSlice'
import { useSettingField } from './useSettingField'

const note =
  'Please note: we cannot verify monetary transactions, but guests will be prompted to pay when they RSVP & must affirm they have done so.'

/** What each guest is asked to pay, and where to. It stays while that is switched off. */
export function CostTab() {
  const { draft, onChange } = useEventDraft()
  const cost = useSettingField('cost_per_person')
  const account = (name: 'venmo_cost' | 'cash_app' | 'paypal') => ({
    maxLength: 100,
    autoCapitalize: 'none' as const,
    autoCorrect: false,
    value: draft[name],
    onChange: (text: string) => onChange({ [name]: text }),
  })
  return (
    <SettingCard
      name="hasCost"
      title="Cost"
      text="Enter ticket price or request money from guests via Venmo, Cash App or Paypal."
    >
      {draft.hasCost && (
        <>
          <TextField
            label="Cost Per Person (USD)"
            placeholder=""
            prefix="$"
            keyboardType="decimal-pad"
            filter={keepCost}
            {...cost}
          />
          <Column>
            <Heading>Payment Methods</Heading>
            <Text color="secondary">Attending guests will be prompted to pay when they RSVP</Text>
          </Column>
          <TextField label="Venmo" placeholder="username" prefix="@" {...account('venmo_cost')} />
          <TextField label="Cash App" placeholder="Cashtag" prefix="$" {...account('cash_app')} />
          <TextField label="PayPal" placeholder="username" prefix="@" {...account('paypal')} />
          <Text variant="note" color="secondary">
            {note}
          </Text>
        </>
      )}
    </SettingCard>
  )
}
