import { shoppingZip } from '@/core/session/shoppingPlace'
import { useAppSelector } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { AmountField } from '@/toolkit/ui/fields/AmountField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { ScheduleClock } from '../frame/ScheduleClock'
import { useFreshSettings } from '../useFreshSettings'
import { ListingStep } from '../ListingStep'
import { countedChoices, deliveryCards } from '../rules/countedChoices'
import { deliveryRules, hasDoorToDoorSwitch } from '../rules/deliveryRules'
import { SubmitBar } from '../SubmitBar'
import { useListingSubmission } from '../useListingSubmission'
import { useStepForm, type StepForm } from '../useStepForm'
import { DropOffCard } from './DropOffCard'
import { ServiceFee } from './ServiceFee'
import { ShippingCard } from './ShippingCard'
import { SwitchCard } from './SwitchCard'

/** How the item reaches its buyer, and whether offers are taken. */
export default function DeliveryStep({ navigation, route }: ScreenProps<'addDetail4'>) {
  const settings = useFreshSettings()
  const zip = useAppSelector(shoppingZip)
  const submission = useListingSubmission()
  const form = useStepForm((draft) => deliveryRules(countedChoices(draft, settings, zip)))
  const cards = deliveryCards(form.values, settings, zip)
  const hasDriver = hasDoorToDoorSwitch(form.values, settings, { isServed: !!route.params?.deliveryAvailable })
  const driver = form.field('productVicinoraD2DSwitch')

  const footer =
    hasDriver && driver.value ? (
      <FormBar label="Next" onPress={form.checked(() => navigation.navigate('VicinoraDoorToDoorListing'))} />
    ) : (
      <SubmitBar
        onPreview={form.checked(() => navigation.navigate('AdPreviewScreen'))}
        onSubmit={form.checked(submission.submit)}
        disabled={submission.isBusy}
      />
    )

  return (
    <ListingStep title="Delivery Method(s)" right={<ScheduleClock />}>
      <Column fill ground="page">
        <KeyboardPage gap={10} pad={10} footer={footer}>
          {cards.shipping && <ShippingCard form={form} />}
          {cards.dropOff && <DropOffCard form={form} />}
          <OfferCard form={form} />
          {hasDriver && <SwitchCard label="Vicinora Door to Door" value={driver.value} onChange={driver.onChange} />}
          <ServiceFee draft={form.values} />
        </KeyboardPage>
      </Column>
      {submission.overlays}
    </ListingStep>
  )
}

function OfferCard({ form }: { form: StepForm }) {
  const { variants, productMinimumAmountOfferSwitch } = form.values
  const minimum = form.field('productMinimumAmountOffer')
  return (
    <SwitchCard
      label="Accept Offer"
      value={productMinimumAmountOfferSwitch}
      onChange={(isOn) => form.set({ productMinimumAmountOfferSwitch: isOn, productMinimumAmountOffer: '' })}
    >
      <AmountField
        label={variants.length ? 'Minimum Offer Percentage Less' : 'Minimum Offer Amount'}
        autoFocus={!Number(minimum.value)}
        selectTextOnFocus
        {...minimum}
      />
    </SwitchCard>
  )
}
