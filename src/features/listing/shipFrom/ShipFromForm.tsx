import { useState } from 'react'
import { alert } from '@/core/signals/overlays'
import { unknownZipcode } from '@/features/accounts/requests'
import { useZipLookup } from '@/features/accounts/useZipLookup'
import { ZipcodeField } from '@/features/accounts/ZipcodeField'
import { HELP_PAGE_IDS } from '@/features/help/rules/helpPages'
import { useHelpPage } from '@/features/help/useHelpPage'
import { AddressCheck, useAddressCheck } from '@/features/shipping/AddressCheck'
import { postalAddressOf } from '@/features/shipping/rules/addresses'
import type { ScreenProps } from '@/navigation/routes'
import { useBack } from '@/toolkit/back/useBack'
import { useForm } from '@/toolkit/forms/useForm'
import { asTyped, ValidateInputDecimalPrice, ValidateInputTextAndSpace } from '@/toolkit/rules/validators'
import { useRequest } from '@/toolkit/screens/useRequest'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { HelpButton } from '@/toolkit/ui/buttons/HelpButton'
import { RadioGroup } from '@/toolkit/ui/choices/RadioGroup'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { noShipFrom, useDraft } from '../addProductSlice'
import { fetchShippoParcelList } from '../requests'
import { shipFromRules } from '../rules/shipFromRules'
import { useDraftGate } from '../useDraftGate'
import { PackageSelector } from './PackageSelector'
import { useLastShipFrom } from './useLastShipFrom'

const units = [
  { label: 'lb', value: 'lb' },
  { label: 'oz', value: 'oz' },
] as const

/** Where our carrier collects the parcel, and how large and heavy it is. */
export default function ShipFromForm({ navigation }: ScreenProps<'AddShippingForListing'>) {
  useDraftGate()
  const { draft, onChange, fill } = useDraft()
  const [before] = useState(draft)
  const help = useHelpPage(HELP_PAGE_IDS.SHIPPING_FOR_PRODUCT)
  const parcels = useRequest(() => fetchShippoParcelList())
  const { checkAddress, question } = useAddressCheck()

  const form = useForm({
    draft,
    onChange,
    rules: (values) => shipFromRules(values, { hasSizes: parcels.state === 'loading' || !!parcels.data?.length }),
    send: async (values) => {
      if (values.isShippingAddressVerified) return { next: navigation.goBack }
      const accepted = await checkAddress(values)
      if (!accepted) return
      const productShippingDetails = { object_id: accepted.object_id }
      onChange({ ...postalAddressOf(accepted), isShippingAddressVerified: true, productShippingDetails })
      return { next: navigation.goBack }
    },
  })

  const lookup = useZipLookup({
    first: draft.isZipcodeVerified ? undefined : draft.zipcode,
    onPlace: (place) =>
      fill({ isZipcodeVerified: !!place, city: place?.city_name ?? '', state: place?.state_name ?? '' }),
    onUnknown: () => form.tell({ field: 'zipcode', message: unknownZipcode }),
  })
  useLastShipFrom(draft, (address) => {
    fill(address)
    lookup.lookUp(address.zipcode)
  })

  /** A changed address has to pass the carriers' check again. */
  const addressField = (name: 'name' | 'addressLine1' | 'addressLine2' | 'city' | 'zipcode') => ({
    ...form.field(name),
    onChange: (text: string) => {
      form.set({ [name]: text, isShippingAddressVerified: false })
      if (name === 'zipcode') lookup.lookUp(text)
    },
  })

  const discard = () => {
    // An address that the carriers had accepted earlier stands.
    onChange(before.isShippingAddressVerified ? before : noShipFrom)
    navigation.goBack()
  }
  const askToSaveOrDiscard = () =>
    alert('Discard Changes', 'Confirm your entered address and go back ?', [
      { text: 'CONFIRM', onClick: form.submit },
      { text: 'DISCARD', onClick: discard },
    ])
  useBack(askToSaveOrDiscard, { when: !draft.isShippingAddressVerified })

  return (
    <Column fill ground="surface">
      <HeaderBar title="Item(s) Location" />
      <KeyboardPage footer={<FormBar label="Save" onPress={form.submit} />}>
        <Row gap={16}>
          <Text color="secondary" style={{ flex: 1 }}>
            From address to calculate shipped from location. Buyer Pays for shipping.
          </Text>
          <HelpButton onPress={help.open} />
        </Row>
        <TextField label="Name" autoComplete="name" {...addressField('name')} />
        <TextField label="Address line 1" autoComplete="address-line1" {...addressField('addressLine1')} />
        <TextField label="Address line 2" autoComplete="address-line2" {...addressField('addressLine2')} />
        <ZipcodeField busy={lookup.isBusy} {...addressField('zipcode')} />
        <Row gap={12} align="start">
          <Column style={{ width: 104 }}>
            <TextField label="State" readOnly value={draft.state} onChange={() => {}} />
          </Column>
          <Column fill>
            <TextField label="City" filter={asTyped(ValidateInputTextAndSpace)} {...addressField('city')} />
          </Column>
        </Row>

        <Heading style={{ marginTop: 12 }}>Package Size (* Approx.)</Heading>
        <Row gap={16} align="start">
          <Column fill>
            <TextField
              label="Weight lb/oz"
              keyboardType="decimal-pad"
              maxLength={7}
              filter={ValidateInputDecimalPrice}
              {...form.field('shipping_weight')}
            />
          </Column>
          <Column padY={6}>
            <RadioGroup label="Unit" items={units} {...form.field('shipping_weight_type')} />
          </Column>
        </Row>
        {parcels.state === 'loading' && <Spinner />}
        {parcels.data && <PackageSelector parcels={parcels.data} {...form.field('parcel_id')} />}
      </KeyboardPage>
      <AddressCheck question={question} />
    </Column>
  )
}
