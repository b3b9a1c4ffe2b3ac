import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { useBusinessDraft } from '../form/businessDraftSlice'
import { unfinishedDay } from '../rules/week'
import { DayCard } from './DayCard'

/** The opening hours of the user's business page. They go into its form, and only with "Save". */
export default function AddTimeBussiness({ navigation }: ScreenProps<'AddTimeBussiness'>) {
  const user = useLoginGate()
  const { draft, onChange } = useBusinessDraft()

  const form = useForm({
    initial: { week: draft.buisnessTime },
    rules: ({ week }) => {
      const unfinished = unfinishedDay(week)
      return [[!unfinished, `Please fill in all time slots for ${unfinished}.`, 'week']]
    },
    send: ({ week }) => {
      onChange({ buisnessTime: week })
      navigation.goBack()
    },
  })
  const { value: week, onChange: setWeek, error } = form.field('week')
  useDiscardGuard(form.hasChanged)

  return (
    <Column fill ground="page">
      <HeaderBar title="Timings" right={<AppButton kind="header" label="Save" onPress={form.submit} />} />
      {user && (
        <KeyboardPage pad={10} gap={10}>
          {week.map((day) => (
            <DayCard
              key={day.day}
              day={day}
              error={day.day === unfinishedDay(week) ? error : undefined}
              onChange={(changed) => setWeek(week.map((other) => (other === day ? changed : other)))}
            />
          ))}
        </KeyboardPage>
      )}
    </Column>
  )
}
