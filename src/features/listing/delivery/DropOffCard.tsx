import { useState } from 'react'
import type { Settings } from '@/core/session/rules'
import { useSettings } from '@/core/store/hooks'
import { LocationPicker } from '@/features/delivery/LocationPicker'
import { HELP_PAGE_IDS } from '@/features/help/rules/helpPages'
import { useHelpPage } from '@/features/help/useHelpPage'
import { useRequest } from '@/toolkit/screens/useRequest'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { PickerField } from '@/toolkit/ui/fields/PickerField'
import { fetchProductDropOffList } from '../requests'
import type { StepForm } from '../useStepForm'
import { SwitchCard } from './SwitchCard'

function feeText(settings: Settings | null) {
  if (settings?.isDropOffFree === undefined) return undefined
  if (settings.isDropOffFree) return 'Free drop-off at near by Vicinora location.'
  return `As low $${settings.dropOffFee} drop-off service fee.`
}

/** The shops at which the seller would leave the item for its buyer. */
export function DropOffCard({ form }: { form: StepForm }) {
  const settings = useSettings()
  const help = useHelpPage(HELP_PAGE_IDS.DROP_OFF_HELP)
  const [isPicking, setPicking] = useState(false)
  const { value: chosen, onChange, error } = form.field('selectedDropOffCustomData')
  // Until the list is there, what is chosen stands for it, so that confirming loses nothing.
  const vendors = useRequest(() => fetchProductDropOffList()).data ?? chosen

  const toggle = (isOn: boolean) => {
    form.set({ productDropoffSwitch: isOn, selectedDropOffCustomData: [] })
    setPicking(isOn)
  }
  const count = chosen.length

  return (
    <>
      <SwitchCard
        label="Dropoff at nearby location."
        help={feeText(settings)}
        link={<TextLink label="Learn More" onPress={() => help.isPublished && help.open()} />}
        value={form.values.productDropoffSwitch}
        onChange={toggle}
      >
        <PickerField
          label="Drop-off locations"
          hideLabel
          placeholder="Choose drop off locations..."
          value={count ? `Dropoff Locations... (${count} selected)` : ''}
          help={count ? `Total ${count} preferred Vicinora drop-off locations selected.` : undefined}
          error={error}
          onPress={() => setPicking(true)}
        />
      </SwitchCard>
      <LocationPicker
        purpose="dropOff"
        visible={isPicking}
        onClose={() => setPicking(false)}
        vendors={vendors}
        value={chosen.map(({ vendor_id }) => vendor_id)}
        onChange={(ids) => onChange(vendors.filter(({ vendor_id }) => ids.includes(vendor_id)))}
      />
    </>
  )
}
