import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { alert } from '@/core/signals/overlays'
import { useBack } from '../back/useBack'
import { useTapGuard } from '../taps/useTapGuard'
import { AppButton } from '../ui/buttons/AppButton'
import { Group } from './Group'

/** Steps within one screen. Back returns to the step before, and from the first one asks before it leaves. */
export function SampleWizard() {
  const navigation = useNavigation()
  const [step, setStep] = useState(0)

  const askToLeave = () =>
    alert('Discard', 'Are you sure you want to discard changes ?', [
      { text: 'Yes', onClick: navigation.goBack },
      { text: 'No' },
    ])
  useBack(() => (step > 1 ? setStep(step - 1) : askToLeave()), { when: step > 0 })
  useTapGuard(step)

  return (
    <Group title="useBack, useTapGuard">
      <AppButton
        kind="secondary"
        label={step ? `Finish step ${step}` : 'Start a wizard'}
        onPress={() => setStep(step + 1)}
      />
    </Group>
  )
}
