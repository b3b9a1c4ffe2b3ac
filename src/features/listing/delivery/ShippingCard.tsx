import { useNavigation } from '@react-navigation/native'
import { alert } from '@/core/signals/overlays'
import { colors, radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Switch } from '@/toolkit/ui/choices/Switch'
import { Field } from '@/toolkit/ui/fields/Field'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { noShipFrom } from '../addProductSlice'
import { ownShippingCost } from '../rules/deliveryRules'
import { shipFromLine } from '../shipFrom/parcelTexts'
import type { StepForm } from '../useStepForm'
import { SwitchCard } from './SwitchCard'

/** Shipping with our carrier at the buyer's cost, or with the seller's own for free. */
export function ShippingCard({ form }: { form: StepForm }) {
  const navigation = useNavigation()
  const draft = form.values
  const { error } = form.field('productShippingDetails')
  const ownCost = ownShippingCost(draft)
  const hasAddress = draft.isZipcodeVerified && [draft.name, draft.addressLine1, draft.city, draft.state].every(Boolean)

  const openForm = () => {
    if (!draft.shipping_free) return navigation.navigate('AddShippingForListing')
    alert('Disable Option', 'Please disable ship using your own carrier option.')
  }
  const forgotten = { ...noShipFrom, productShippingDetails: null }

  return (
    <SwitchCard
      label="Shipping"
      value={draft.productShippingSwitch}
      onChange={(isOn) => form.set({ productShippingSwitch: isOn, ...(!isOn && forgotten) })}
    >
      <Column gap={8}>
        <Text>Ship using our carrier</Text>
        <Field error={error} help={ownCost ? `Until you choose one, you ship it yourself for $${ownCost}.` : undefined}>
          {(control) => (
            <Touch
              {...control}
              onPress={openForm}
              style={{ borderRadius: radii.field, borderWidth: 1, borderColor: error ? colors.error : colors.border }}
            >
              <Row gap={12} pad={12}>
                <Icon name="package" />
                <Column fill>
                  <Text variant="title">{hasAddress ? 'Shipping Details' : 'What size package will you use ?'}</Text>
                  {hasAddress && (
                    <Text variant="note" color="secondary">{`${draft.name}\n${shipFromLine(draft)}`}</Text>
                  )}
                </Column>
                <Icon name="chevron-right" size={18} color="placeholder" />
              </Row>
            </Touch>
          )}
        </Field>
      </Column>
      <Divider />
      <Switch
        label="Ship using your own carrier"
        help="* Free shipping for Buyer."
        helpColor="good"
        value={draft.shipping_free}
        onChange={(shipping_free) => form.set({ shipping_free, ...forgotten })}
      />
    </SwitchCard>
  )
}
