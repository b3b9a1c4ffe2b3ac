import { useState } from 'react'
import type { Schedule } from '@/toolkit/rules/schedule'
import { useGate } from '@/toolkit/screens/useGate'
import { IconButton } from '../buttons/IconButton'
import { ScheduleDialog } from '../overlays/ScheduleDialog'
import { shownDate } from './dateFieldProps'

interface Props {
  /** `noSchedule` or `scheduleFromRecord` at first; `scheduleFields` says what to send. */
  value: Schedule
  onChange: (schedule: Schedule) => void
  /** What is live already can't be scheduled afterwards. */
  isEdit: boolean
}

/** The clock in the header of a form, for those who may schedule. It is filled once there is a schedule. */
export function ScheduleField({ value, onChange, isEdit }: Props) {
  const [isOpen, setOpen] = useState(false)
  const isAllowed = useGate('schedule_post')
  if (!isAllowed || (isEdit && !value.date)) return null
  return (
    <>
      <IconButton
        icon="clock"
        filled={!!value.date}
        color={value.date ? 'action' : 'text'}
        size={24}
        label={value.date ? `Schedule, ${shownDate('date', value.date)}` : 'Schedule'}
        onPress={() => setOpen(true)}
      />
      <ScheduleDialog visible={isOpen} onClose={() => setOpen(false)} value={value} onChange={onChange} />
    </>
  )
}
