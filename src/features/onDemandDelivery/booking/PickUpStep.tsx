import { useEffect } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { MobileField } from '@/features/delivery/MobileField'
import { mobileRules } from '@/features/delivery/rules/addresses'
import type { ScreenProps } from '@/navigation/routes'
import { useUnfinished } from '@/toolkit/back/unfinished'
import { useBack } from '@/toolkit/back/useBack'
import { useForm } from '@/toolkit/forms/useForm'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { DoorFields, rulesOfEnd } from './DoorFields'
import { keepPhotos } from './keepPhotos'
import { askToSave } from './leaveBooking'
import { StepPage } from './StepPage'
import { useBooking } from './useBooking'

export default function PickUpStep({ navigation }: ScreenProps<'OnDemandDeliveryAddress'>) {
  const dispatch = useAppDispatch()
  const user = useLoginGate('above')
  const [draft, change] = useBooking()
  useBack(() => dispatch(askToSave), { when: !!user })
  useUnfinished(!!user, { outlivesReload: true })
  useEffect(() => void dispatch(keepPhotos), [dispatch])

  const form = useForm({
    draft,
    onChange: change,
    rules: (values) => [...rulesOfEnd('Pickup', values), ...mobileRules(values.ODDmobile, 'ODDmobile')],
    send: () => ({ next: () => navigation.navigate('OnDemandDeliveryDropoffAddress') }),
  })

  return (
    <StepPage subtitle="PICK UP">
      {user && (
        <KeyboardPage footer={<FormBar label="Next" onPress={form.submit} />}>
          <DoorFields
            end="Pickup"
            form={form}
            change={change}
            // The drop-off was checked together with the old code.
            resets={{ ODDDropoffZipcodeVerified: null }}
            aboveOptions={<MobileField {...form.field('ODDmobile')} />}
          />
        </KeyboardPage>
      )}
    </StepPage>
  )
}
