import { useNavigation } from '@react-navigation/native'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useZipLookup } from '@/features/accounts/useZipLookup'
import { ApartmentField } from '@/features/delivery/ApartmentField'
import { GooglePlacesInput } from '@/features/delivery/GooglePlacesInput'
import { getDeliveryOptions } from '@/features/delivery/requests'
import { addressInOtherTown, liesIn } from '@/features/delivery/rules/addresses'
import { listingPlace } from '@/features/listing/listingPlace'
import { ListingStep } from '@/features/listing/ListingStep'
import { SubmitBar } from '@/features/listing/SubmitBar'
import { useListingSubmission } from '@/features/listing/useListingSubmission'
import { useStepForm } from '@/features/listing/useStepForm'
import { useEndFlow } from '@/navigation/useEndFlow'
import type { ScreenProps } from '@/navigation/routes'
import { useRequest } from '@/toolkit/screens/useRequest'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { Text } from '@/toolkit/ui/text/Text'
import { HelperOptions } from './HelperOptions'
import { Introduction } from './Introduction'
import { saveSettings } from './saveSettings'
import { useLastPickUp } from './useLastPickUp'

/** Where a driver collects a listing: the last step of its form, or on its own for one that is listed. */
export default function PickUpStep({ route }: ScreenProps<'VicinoraDoorToDoorListing'>) {
  const zip = useAppSelector((state) => listingPlace(state)?.zip)
  // The settings alone can't move a listing. One that was given another zip code is saved whole.
  const hasMoved = useAppSelector(({ addProduct: { edit_product_data: listed } }) => !!listed && listed.zipcode !== zip)
  const listedId = hasMoved ? undefined : route.params?.product_id
  const submission = useListingSubmission()

  return (
    <ListingStep title="Door To Door">
      <PickUpForm key={zip} zip={zip} listedId={listedId} submission={submission} />
      {submission.overlays}
    </ListingStep>
  )
}

interface Props {
  zip: string | undefined
  listedId: string | undefined
  submission: ReturnType<typeof useListingSubmission>
}

function PickUpForm({ zip, listedId, submission }: Props) {
  const dispatch = useAppDispatch()
  const endFlow = useEndFlow()
  const navigation = useNavigation()
  const lookup = useZipLookup({ first: zip })
  const town = lookup.place
  const awaitsLastAddress = useLastPickUp(lookup)
  const options = useRequest(() => getDeliveryOptions())

  const form = useStepForm(({ D2DAddress }) => [
    [D2DAddress !== '', 'Please enter your address.', 'D2DAddress'],
    // The listing may have moved since the address was chosen.
    [!town || liesIn(D2DAddress, town) !== false, addressInOtherTown, 'D2DAddress'],
  ])
  const address = form.field('D2DAddress')

  const saveListed = async (product_id: string) => {
    if (await underLoader(dispatch(saveSettings(product_id)))) return { next: () => endFlow() }
  }
  const footer = (
    <SubmitBar
      onPreview={listedId ? undefined : form.checked(() => navigation.navigate('AdPreviewScreen'))}
      onSubmit={form.checked(listedId ? () => saveListed(listedId) : submission.submit)}
      disabled={submission.isBusy || form.isBusy || awaitsLastAddress || options.state === 'loading'}
    />
  )

  return (
    <KeyboardPage gap={16} footer={footer}>
      <Introduction />
      <Column gap={8}>
        <Row justify="between" wrap>
          <Text variant="title">Address (Select)</Text>
          <TextLink
            label={zip ? `Zipcode - ${zip}` : 'Edit Zipcode'}
            onPress={() =>
              navigation.navigate('getCurrentLocation', { sellProduct: true, fromD2D: true, zipCode: zip })
            }
          />
        </Row>
        {awaitsLastAddress ? (
          <Skeleton width="100%" height={48} radius={8} />
        ) : (
          <GooglePlacesInput
            label="Address"
            placeholder="Address"
            hideLabel
            town={town}
            value={address.value}
            error={address.error}
            onChange={(D2DAddress, D2DAddressPlaceId) => form.set({ D2DAddress, D2DAddressPlaceId })}
          />
        )}
      </Column>
      {!awaitsLastAddress && <ApartmentField {...form.field('D2DAppartment')} />}
      {address.value ? (
        <HelperOptions form={form} request={options} />
      ) : (
        <Text color="secondary" align="center">
          Enter valid address to continue.
        </Text>
      )}
    </KeyboardPage>
  )
}
