import dayjs from 'dayjs'
import { useEffect, useState } from 'react'
import { EVENT_APIS } from '@/core/api/endpoints'
import { get } from '@/core/api/post'
import { AppButton } from '../buttons/AppButton'
import { DateField } from '../fields/DateField'
import { SelectField } from '../fields/SelectField'
import { Column, Row } from '../layout/Box'
import { Dialog } from './Dialog'
import type { OverlayProps } from './Overlay'

/** When something goes live; each part is "" until it is chosen. */
export interface Schedule {
  date: string
  time: string
  timeZone: string
}

interface Props extends Pick<OverlayProps, 'visible' | 'onClose'> {
  value: Schedule
  onChange: (value: Schedule) => void
  /** The caller checks the value and closes the dialog. */
  onSave: () => void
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

/** Lets people choose when a listing, post or job goes live. */
export function ScheduleDialog({ visible, onClose, value, onChange, onSave }: Props) {
  const zones = useTimeZones(visible)
  const items = zones.length ? zones.map((zone) => ({ label: zone, value: zone })) : [{ label: 'No Item', value: '' }]

  return (
    <Dialog visible={visible} onClose={onClose} title="Schedule Post">
      <Column gap={12}>
        <DateField
          mode="date"
          label="Date"
          placeholder="Select Date"
          value={value.date}
          min={dayjs().format('YYYY-MM-DD')}
          onChange={(date) => onChange({ ...value, date })}
        />
        <DateField
          mode="time"
          label="Time"
          placeholder="Select Time"
          minuteStep={15}
          value={value.time}
          onChange={(time) => onChange({ ...value, time })}
        />
        <SelectField
          label="Timezone"
          title="Select Timezone"
          placeholder="Select Timezone*"
          items={items}
          value={value.timeZone}
          onChange={(timeZone) => onChange({ ...value, timeZone })}
        />
        <Row gap={12} style={{ marginTop: 8 }}>
          <AppButton label="Cancel" kind="secondary" fill onPress={onClose} />
          <AppButton label="Save" fill onPress={onSave} />
        </Row>
      </Column>
    </Dialog>
  )
}
