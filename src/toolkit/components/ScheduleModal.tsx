import dayjs from 'dayjs'
import { useEffect, useState } from 'react'
import { EVENT_APIS } from '@/core/endpoints'
import { get } from '@/core/post'
import { AppButton } from './AppButton'
import { Column, Row } from './Box'
import { DatePicker } from './DatePicker'
import { Dialog } from './Dialog'
import { PickerListField } from './PickerListField'

/** When something goes live; each part is "" while it is open. */
export interface Schedule {
  date: string
  time: string
  timeZone: string
}

interface Props {
  visible: boolean
  value: Schedule
  onChange: (value: Schedule) => void
  /** Checking the choice and closing are the form's. */
  onSave: () => void
  onClose: () => void
}

const readTimeZones = get<{ timezone: string }[]>(EVENT_APIS.TimeZone)

/** The zones that the server knows, read when they are first needed. */
function useTimeZones(needed: boolean) {
  const [zones, setZones] = useState<string[]>([])
  const isMissing = needed && zones.length === 0
  useEffect(() => {
    if (!isMissing) return
    void readTimeZones().then(({ data }) => setZones((data ?? []).map(({ timezone }) => timezone)))
  }, [isMissing])
  return zones
}

/** Lets people choose when a listing, post or job goes live. */
export function ScheduleModal({ visible, value, onChange, onSave, onClose }: Props) {
  const zones = useTimeZones(visible)
  const items = zones.length ? zones.map((zone) => ({ label: zone, value: zone })) : [{ label: 'NO Item', value: '' }]

  return (
    <Dialog visible={visible} onClose={onClose} title="Schedule Post">
      <Column gap={12}>
        <DatePicker
          mode="date"
          label="Date"
          placeholder="Select Date"
          value={value.date}
          min={dayjs().format('YYYY-MM-DD')}
          onChange={(date) => onChange({ ...value, date })}
        />
        <DatePicker
          mode="time"
          label="Time"
          placeholder="Select Time"
          minuteStep={15}
          value={value.time}
          onChange={(time) => onChange({ ...value, time })}
        />
        <PickerListField
          label="Timezone"
          title="Select Timezone"
          placeholder="Select Timezone*"
          items={items}
          value={value.timeZone}
          onSelect={(timeZone) => onChange({ ...value, timeZone })}
        />
        <Row gap={12} style={{ marginTop: 8 }}>
          <AppButton title="Cancel" kind="secondary" fill onPress={onClose} />
          <AppButton title="Save" fill onPress={onSave} />
        </Row>
      </Column>
    </Dialog>
  )
}
