import { useEffect } from 'react'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { GooglePlacesInput } from '@/features/delivery/GooglePlacesInput'
import { HelperChoice } from '@/features/delivery/HelperChoice'
import { MobileField } from '@/features/delivery/MobileField'
import { OptionsAndNote } from '@/features/delivery/OptionsAndNote'
import { mobileRules } from '@/features/delivery/rules/addresses'
import { helperChoices } from '@/features/delivery/rules/helpers'
import { ServedZipField } from '@/features/delivery/ServedZipField'
import { useFreshOptions } from '@/features/delivery/useFreshOptions'
import { useServedZip } from '@/features/delivery/useServedZip'
import { ZipVerdict } from '@/features/delivery/ZipVerdict'
import { endWithScreen } from '@/features/purchase/endWithScreen'
import { RootNavigation } from '@/navigation/RootNavigation'
import { useForm } from '@/toolkit/forms/useForm'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Text } from '@/toolkit/ui/text/Text'
import { goesByCar } from '../rules/doorToDoorForm'
import { StepPage } from './StepPage'
import { withPurchase, type StepProps } from './withPurchase'

const nothingKnown = { D2DZipcodeVerified: null, D2DStateId: '', D2DAddress: '', D2DAddressPlaceId: '' }

function AddressStep({ route, product, draft, change }: StepProps<'VicinoraD2DOfferAddress'>) {
  useAsFirstScreenOfChange(route.key)
  const isByCar = goesByCar(product)
  const helpers = helperChoices(product.helper_allowed === '1')

  const form = useForm({
    draft,
    onChange: change,
    rules: ({ D2DZipcode, D2DZipcodeVerified, D2DAddress, D2Dmobile, D2DHelperOption }) => [
      [D2DZipcode !== '', 'Please enter zipcode.', 'D2DZipcode'],
      [D2DZipcode.length === 5 && D2DZipcodeVerified === true, 'Please enter valid zipcode.', 'D2DZipcode'],
      [D2DAddress !== '', 'Please enter your address.', 'D2DAddress'],
      ...mobileRules(D2Dmobile, 'D2Dmobile'),
      [
        isByCar || helpers.some(({ id }) => id === D2DHelperOption?.id),
        'Please select a Helper Option.',
        'D2DHelperOption',
      ],
    ],
    send: () => ({
      next: () => RootNavigation.push(isByCar ? 'VicinoraD2DOfferSelectDateAndTime' : 'VicinoraD2DOfferItems'),
    }),
  })

  const zip = useServedZip({
    zipcode: draft.D2DZipcode,
    isServed: draft.D2DZipcodeVerified,
    from: product.zipcode,
    onEdit: (D2DZipcode) => form.set({ D2DZipcode, ...nothingKnown }),
    onVerdict: (D2DZipcodeVerified) => change({ D2DZipcodeVerified }),
    onTown: ({ state_id }) => change({ D2DStateId: state_id }),
  })
  const isLoadingOptions = useFreshOptions(!isByCar && !draft.D2DSelectedOptions.length, (D2DSelectedOptions) =>
    change({ D2DSelectedOptions }),
  )

  const isServed = draft.D2DZipcodeVerified
  const hasAddress = !!isServed && draft.D2DAddress !== ''
  return (
    <StepPage subtitle="ADDRESS">
      <KeyboardPage gap={16} footer={<FormBar label="Next" onPress={form.submit} />}>
        <ServedZipField value={draft.D2DZipcode} zip={zip} error={form.field('D2DZipcode').error} />
        <ZipVerdict isServed={isServed} origin="Seller" />
        {isServed && (
          <>
            <GooglePlacesInput
              label="Address (Select)"
              type="geocode"
              town={zip.town}
              {...form.field('D2DAddress')}
              onChange={(D2DAddress, D2DAddressPlaceId) => form.set({ D2DAddress, D2DAddressPlaceId })}
            />
            <TextField label="Apartment No. (optional)" maxLength={50} {...form.field('D2DAppartment')} />
            {hasAddress ? (
              <MobileField {...form.field('D2Dmobile')} />
            ) : (
              <Text color="secondary">Enter valid address to continue.</Text>
            )}
          </>
        )}
        {hasAddress && !isByCar && (
          <>
            <OptionsAndNote
              isLoading={isLoadingOptions}
              options={form.field('D2DSelectedOptions')}
              note={form.field('D2DDescribe')}
            />
            <HelperChoice choices={helpers} {...form.field('D2DHelperOption')} />
          </>
        )}
      </KeyboardPage>
    </StepPage>
  )
}

export default withPurchase(AddressStep)

/** The change of an order has no screen before this one, and so ends with it. */
function useAsFirstScreenOfChange(key: string) {
  const dispatch = useAppDispatch()
  const isFirst = useAppSelector(({ buyNow }) => !!buyNow.editDeliverOrderData && buyNow.firstScreen === null)
  useEffect(() => {
    if (isFirst) dispatch(endWithScreen(key))
  }, [dispatch, isFirst, key])
}
