import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { HELP_PAGE_IDS } from '@/features/help/rules/helpPages'
import { useHelpPage } from '@/features/help/useHelpPage'
import { readVariants } from '@/features/product/rules/variants'
import type { ScreenProps } from '@/navigation/routes'
import { addressText } from '@/toolkit/rules/addressText'
import { ValidateInputNumber } from '@/toolkit/rules/validators'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { HelpButton } from '@/toolkit/ui/buttons/HelpButton'
import { AmountField } from '@/toolkit/ui/fields/AmountField'
import { PickerField } from '@/toolkit/ui/fields/PickerField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Heading } from '@/toolkit/ui/text/Heading'
import { ScheduleClock } from '../frame/ScheduleClock'
import { useFreshSettings } from '../useFreshSettings'
import { listingPlace } from '../listingPlace'
import { ListingStep } from '../ListingStep'
import { hasDeliveryStep } from '../rules/deliveryRules'
import { priceRules } from '../rules/priceRules'
import { SubmitBar } from '../SubmitBar'
import { useListingSubmission } from '../useListingSubmission'
import { useStepForm } from '../useStepForm'
import { AddMultiVariant } from '../variants/AddMultiVariant'
import { prepareDelivery } from './prepareDelivery'

/** Price, stock and place. In a category without ways of delivery, the listing is saved from here. */
export default function PriceStep({ navigation }: ScreenProps<'addDetail5'>) {
  const dispatch = useAppDispatch()
  const settings = useFreshSettings()
  const place = useAppSelector(listingPlace)
  const isLast = useAppSelector((state) => !hasDeliveryStep(state.addProduct, settings))
  const submission = useListingSubmission()

  const form = useStepForm((draft) =>
    priceRules(draft, { hasPlace: !!place, listed: readVariants(draft.edit_product_data ?? {}) }),
  )
  const hasOwnPrice = form.values.variants.length === 0

  const choosePlace = () => navigation.navigate('getCurrentLocation', { sellProduct: true, zipCode: place?.zip })
  const openDelivery = async () => {
    const params = await dispatch(prepareDelivery())
    if (params) return { next: () => navigation.navigate('addDetail4', params) }
  }

  const footer = isLast ? (
    <SubmitBar
      onPreview={form.checked(() => navigation.navigate('AdPreviewScreen'))}
      onSubmit={form.checked(submission.submit)}
      disabled={submission.isBusy}
    />
  ) : (
    <FormBar label="Next" onPress={form.checked(openDelivery)} />
  )

  return (
    <ListingStep title="Price and Quantity" right={<ScheduleClock />}>
      <KeyboardPage gap={24} footer={footer}>
        {hasOwnPrice && (
          <AmountField label="Price" placeholder="Set a price" prefix="$" {...form.field('productPrice')} />
        )}

        <Row gap={12} align="start">
          <Column fill>
            <PickerField
              label="Location"
              placeholder="Get My Location"
              icon="map-pin"
              value={place && addressText([place.address], place.zip)}
              error={form.field('productLocation').error}
              onPress={choosePlace}
            />
          </Column>
          {hasOwnPrice && (
            <Column style={{ width: 104 }}>
              <TextField
                label="Quantity"
                placeholder="Quantity"
                keyboardType="number-pad"
                maxLength={2}
                filter={ValidateInputNumber}
                {...form.field('productQuantity')}
              />
            </Column>
          )}
        </Row>

        <Column gap={8}>
          <VariantsHeading />
          <AddMultiVariant error={form.field('variants').error} />
        </Column>
      </KeyboardPage>
      {submission.overlays}
    </ListingStep>
  )
}

function VariantsHeading() {
  const help = useHelpPage(HELP_PAGE_IDS.ADD_VARIANT_HELP)
  return (
    <Row justify="between">
      <Heading>Variants</Heading>
      {help.isPublished && <HelpButton onPress={help.open} />}
    </Row>
  )
}
