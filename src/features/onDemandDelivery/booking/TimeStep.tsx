import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { readUnderLoader } from '@/core/signals/underLoader'
import { getCityAndState } from '@/features/accounts/requests'
import { ChargeRows } from '@/features/delivery/ChargeRows'
import { AvailabilityHelp, PickUpPickers } from '@/features/delivery/PickUpPickers'
import { isAhead } from '@/features/delivery/rules/pickUpWindow'
import { useDeliveryCharge } from '@/features/delivery/useDeliveryCharge'
import type { ScreenProps } from '@/navigation/routes'
import { useForm } from '@/toolkit/forms/useForm'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Row } from '@/toolkit/ui/layout/Box'
import { Heading } from '@/toolkit/ui/text/Heading'
import { chargeFields } from '../rules/bookingForm'
import { StepPage } from './StepPage'
import { useBooking } from './useBooking'

export default function TimeStep({ navigation }: ScreenProps<'OnDemandDeliverySelectDelivery'>) {
  const [draft, change] = useBooking((kept) => kept.items.length)
  const chosen = { date: draft.ODDDeliveryDate ?? '', time: draft.ODDDeliveryTime ?? '' }

  // A day without a time is no choice yet, and may have passed as well.
  const dropPastTime = useEffectEvent(() => isAhead(chosen) || change({ ODDDeliveryDate: null, ODDDeliveryTime: null }))
  const isFocused = useIsFocused()
  useEffect(() => {
    if (isFocused) dropPastTime()
  }, [isFocused])

  const charge = useDeliveryCharge({
    origin: draft.ODDPickupAddress,
    destination: draft.ODDDropoffAddress,
    fields: chargeFields(draft),
    charges: draft.ODDCharges,
    onChange: (ODDCharges) => change({ ODDCharges }),
  })

  const form = useForm({
    draft,
    onChange: change,
    rules: ({ ODDDeliveryDate, ODDDeliveryTime }) => [
      [!!ODDDeliveryDate, 'Please select delivery date.', 'ODDDeliveryDate'],
      [!!ODDDeliveryTime, 'Please select delivery time.', 'ODDDeliveryTime'],
    ],
    send: async ({ ODDDropoffZipcode }) => {
      const message = charge.problem()
      if (message) return { message }
      // A draft can be older than today's tax.
      const town = await readUnderLoader(() => getCityAndState({ zipcode: ODDDropoffZipcode }))
      if (!town) return
      if (!town.ok || !town.data) return town
      change({ ODDDropoffTax: town.data.sales_tax })
      return { next: () => navigation.navigate('OnDemandDeliveryConfirm') }
    },
  })

  return (
    <StepPage subtitle="DATE & TIME" hasExit>
      <KeyboardPage gap={16} footer={<FormBar label="Next" busy={form.isBusy} onPress={form.submit} />}>
        <Row justify="between" gap={8}>
          <Heading style={{ flexShrink: 1 }}>Delivery Date & Time</Heading>
          <AvailabilityHelp />
        </Row>
        <PickUpPickers
          skipsLateDay={false}
          value={chosen}
          onChange={({ date, time }) => form.set({ ODDDeliveryDate: date, ODDDeliveryTime: time || null })}
          errors={{ date: form.field('ODDDeliveryDate').error, time: form.field('ODDDeliveryTime').error }}
        />
        <ChargeRows charge={draft.ODDCharges?.charges_per_mile} miles={charge.miles} busy={charge.isBusy} />
      </KeyboardPage>
    </StepPage>
  )
}
