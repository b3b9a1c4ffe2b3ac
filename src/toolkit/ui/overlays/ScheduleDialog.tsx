import dayjs from 'dayjs'
import { useEffect, useState } from 'react'
import { EVENT_APIS } from '@/core/api/endpoints'
import { get } from '@/core/api/post'
import { useForm } from '@/toolkit/forms/useForm'
import { scheduleRules, type Schedule } from '@/toolkit/rules/schedule'
import { AppButton } from '../buttons/AppButton'
import { plainChoices } from '../choices/choice'
import { DateField } from '../fields/DateField'
import { SelectField } from '../fields/SelectField'
import { Column, Row } from '../layout/Box'
import { Dialog } from './Dialog'
import type { OverlayProps } from './Overlay'

interface Props extends Pick<OverlayProps, 'visible' | 'onClose'> {
  value: Schedule
  /** Called by "Save" alone: until then the dialog works on a copy. */
  onChange: (value: Schedule) => void
}

const readTimeZones = get(EVENT_APIS.TimeZone)

/** The server's time zones, loaded when first needed. */
function useTimeZones(needed: boolean) {
  const [zones, setZones] = useState<string[]>([])
  const isMissing = needed && zones.length === 0
  useEffect(() => {
    if (!isMissing) return
    void readTimeZones().then(({ data }) => setZones((data ?? []).map(({ timezone }) => timezone)))
  }, [isMissing])
  return zones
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
function ScheduleForm({ value, onChange, onClose, zones }: Omit<Props, 'visible'> & { zones: string[] }) {
  const items = zones.length ? plainChoices(zones) : [{ label: 'No Item', value: '' }]
  const form = useForm({
    initial: value,
    rules: scheduleRules,
    toastOptions: { duration: 1000 },
    send(schedule) {
      onChange(schedule)
      onClose()
    },
  })

  return (
    <Column gap={12}>
      <DateField
        mode="date"
        label="Date"
        placeholder="Select Date"
        min={dayjs().format('YYYY-MM-DD')}
        {...form.field('date')}
      />
      <DateField mode="time" label="Time" placeholder="Select Time" minuteStep={15} {...form.field('time')} />
      <SelectField
        label="Timezone"
        title="Select Timezone"
        placeholder="Select Timezone*"
        items={items}
        {...form.field('timeZone')}
      />
      <Row gap={12} style={{ marginTop: 8 }}>
        <AppButton label="Cancel" kind="secondary" fill onPress={onClose} />
        <AppButton label="Save" fill onPress={form.submit} />
      </Row>
    </Column>
  )
}
