import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { alert } from '@/core/signals/overlays'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { unknownZipcode } from '@/features/accounts/requests'
import { useZipLookup } from '@/features/accounts/useZipLookup'
import { ZipcodeField } from '@/features/accounts/ZipcodeField'
import { needsRate, shipsByCarrier } from '@/features/product/rules/deliveryMethods'
import type { ProductDetails } from '@/features/product/types'
import { changePurchase } from '@/features/purchase/buyNowSlice'
import type { Purchase } from '@/features/purchase/types'
import { useBack } from '@/toolkit/back/useBack'
import { useForm } from '@/toolkit/forms/useForm'
import { asTyped, ValidateInputTextAndSpace } from '@/toolkit/rules/validators'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { Checkbox } from '@/toolkit/ui/choices/Checkbox'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { AddressCheck, useAddressCheck } from '../AddressCheck'
import { placeFields } from '../rules/addresses'
import { shippingRules } from '../rules/addressRules'
import { acceptAddress, discardAddress, editAddress } from './shippingDraft'
import { useRememberedAddress } from './useRememberedAddress'

/** The buyer's address. Where a carrier prices the parcel, saving has it checked and brings the rate. */
export function ShippingForm({ product, fromOffer }: { product: ProductDetails; fromOffer: boolean }) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const draft = useAppSelector((state) => state.buyNow)
  const hasRate = draft.shippoShippingDetails !== null
  const [before] = useState(draft)

  const [wasInvalid, setInvalid] = useState(false)
  const { checkAddress, question } = useAddressCheck({ onInvalid: () => setInvalid(true) })
  const zip = useZipLookup({
    first: draft.isZipcodeVerified ? undefined : draft.zipcode,
    onPlace: (place) => dispatch(editAddress(placeFields(place))),
    onUnknown: () => form.tell({ field: 'zipcode', message: unknownZipcode }),
  })
  const isRecalling = useRememberedAddress(zip.lookUp)

  const leave = () => navigation.goBack()
  const form = useForm<Purchase>({
    draft,
    onChange: (changes) => dispatch(editAddress(changes)),
    rules: shippingRules,
    send: async (address) => {
      if (hasRate || !needsRate(product)) return { next: leave }
      const accepted = await checkAddress(address)
      if (!accepted) return
      const outcome = await dispatch(acceptAddress(accepted, product.product_id))
      if (!outcome) return
      if (outcome.ok) return { next: leave }
      return outcome.failure ? outcome : { message: 'Please check your address.' }
    },
  })
  const zipcode = form.field('zipcode')

  const discard = () => {
    dispatch(discardAddress(before))
    leave()
  }
  useBack(() => {
    if (hasRate || !shipsByCarrier(product)) return wasInvalid ? discard() : leave()
    alert('Discard Changes', 'Confirm your entered address and continue ?', [
      { text: 'CONFIRM', onClick: form.submit },
      { text: 'DISCARD', onClick: discard },
    ])
  })

  if (isRecalling) {
    return (
      <Column fill justify="center">
        <Spinner size="large" />
      </Column>
    )
  }
  return (
    <KeyboardPage footer={<FormBar label="Save" busy={form.isBusy && !question} onPress={form.submit} />}>
      <TextField label="Name" autoComplete="name" {...form.field('name')} />
      <TextField label="Address Line 1" autoComplete="address-line1" {...form.field('addressLine1')} />
      <TextField label="Address Line 2" autoComplete="address-line2" {...form.field('addressLine2')} />
      <ZipcodeField
        {...zipcode}
        onChange={(text) => {
          zipcode.onChange(text)
          zip.lookUp(text)
        }}
      />

      <Row gap={12} align={zip.isBusy ? 'center' : 'start'} justify="center" style={{ minHeight: 56 }}>
        {zip.isBusy ? (
          <Spinner />
        ) : (
          <>
            <Column fill>
              <TextField label="State" readOnly {...form.field('state')} />
            </Column>
            <Column fill>
              <TextField
                label="City"
                filter={asTyped(ValidateInputTextAndSpace)}
                {...form.field('city')}
                value={draft.city ?? ''}
                onSubmit={form.submit}
              />
            </Column>
          </>
        )}
      </Row>

      {!fromOffer && (
        <Checkbox
          label="Remember Shipping Details"
          value={draft.rememberShippingDetails}
          onChange={(rememberShippingDetails) => dispatch(changePurchase({ rememberShippingDetails }))}
        />
      )}
      <AddressCheck question={question} />
    </KeyboardPage>
  )
}
