import { useEffect } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { useAppDispatch, useSettings } from '@/core/store/hooks'
import { HelperChoice } from '@/features/delivery/HelperChoice'
import { helperRule } from '@/features/delivery/rules/helpers'
import type { ScreenProps } from '@/navigation/routes'
import { useForm } from '@/toolkit/forms/useForm'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { onDemandHelpers } from '../rules/bookingRules'
import { DoorFields, rulesOfEnd } from './DoorFields'
import { StepPage } from './StepPage'
import { useBooking } from './useBooking'

export default function DropOffStep({ navigation }: ScreenProps<'OnDemandDeliveryDropoffAddress'>) {
  const dispatch = useAppDispatch()
  const [draft, change] = useBooking((kept) => kept.ODDPickupAddress)
  const helpers = onDemandHelpers(useSettings())
  useEffect(() => void dispatch(fetchSettings()), [dispatch])

  const form = useForm({
    draft,
    onChange: change,
    rules: (values) => [
      ...rulesOfEnd('Dropoff', values),
      helperRule(helpers, values.ODDDropoffHelperOption, 'ODDDropoffHelperOption'),
    ],
    send: () => ({ next: () => navigation.navigate('OnDemandDeliveryItems') }),
  })

  return (
    <StepPage subtitle="DROP OFF">
      <KeyboardPage footer={<FormBar label="Next" onPress={form.submit} />}>
        <DoorFields
          end="Dropoff"
          form={form}
          change={change}
          resets={{ ODDDropoffStateId: '', ODDDropoffTax: '' }}
          onTown={({ state_id, sales_tax }) => change({ ODDDropoffStateId: state_id, ODDDropoffTax: sales_tax })}
          belowOptions={<HelperChoice choices={helpers} {...form.field('ODDDropoffHelperOption')} />}
        />
      </KeyboardPage>
    </StepPage>
  )
}
