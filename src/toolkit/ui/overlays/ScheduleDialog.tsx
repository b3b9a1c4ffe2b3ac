import { useState } from 'react'
import { useForm } from '@/toolkit/forms/useForm'
import { today } from '@/toolkit/rules/dates'
import { scheduleRules, type Schedule } from '@/toolkit/rules/schedule'
import { AppButton } from '../buttons/AppButton'
import type { Choice } from '../choices/choice'
import { DateField } from '../fields/DateField'
import { SelectField } from '../fields/SelectField'
import { useTimeZones } from '../fields/useTimeZones'
import { Column, Row } from '../layout/Box'
import { Dialog } from './Dialog'
import type { OverlayProps } from './Overlay'

interface Props extends Pick<OverlayProps, 'visible' | 'onClose'> {
  value: Schedule
  /** Called by "Save" alone: until then the dialog works on a copy. */
  onChange: (value: Schedule) => void
}

/** Lets people choose when a listing, post or job goes live. Forms open it through their `ScheduleField`. */
export function ScheduleDialog({ visible, ...props }: Props) {
  const zones = useTimeZones(visible)
  return (
    <Dialog visible={visible} onClose={props.onClose} title="Schedule Post">
      <ScheduleForm {...props} zones={zones} />
    </Dialog>
  )
}

/** It lives as long as the dialog is open, and so does its copy. */
function ScheduleForm({
  value,
  onChange,
  onClose,
  zones,
}: Omit<Props, 'visible'> & { zones: readonly Choice<string>[] }) {
  const [wrongTime, setWrongTime] = useState('')
  const form = useForm({
    initial: value,
    rules: (schedule) => [...scheduleRules(schedule), [!wrongTime, wrongTime, 'time']],
    toastOptions: { duration: 1000 },
    send(schedule) {
      onChange(schedule)
      onClose()
    },
  })

  return (
    <Column gap={12}>
      <DateField mode="date" label="Date" min={today()} {...form.field('date')} />
      <DateField mode="time" label="Time" minuteStep={15} onRefuse={setWrongTime} {...form.field('time')} />
      <SelectField
        label="Timezone"
        title="Select Timezone"
        items={zones}
        text={form.values.timeZone}
        {...form.field('timeZone')}
      />
      <Row gap={12} style={{ marginTop: 8 }}>
        <AppButton label="Cancel" kind="secondary" fill onPress={onClose} />
        <AppButton label="Save" fill onPress={form.submit} />
      </Row>
    </Column>
  )
}
