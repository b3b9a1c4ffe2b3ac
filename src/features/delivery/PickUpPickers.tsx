import dayjs from 'dayjs'
import { useState } from 'react'
import { alert, toast } from '@/core/signals/overlays'
import { useSettings } from '@/core/store/hooks'
import { HelpButton } from '@/toolkit/ui/buttons/HelpButton'
import type { FieldError } from '@/toolkit/ui/fields/Field'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { offeredDates, offeredTimes, pickUpWindow } from './rules/pickUpWindow'
import type { PickUpTime } from './types'

interface Props {
  /** Each is empty until it has been chosen. */
  value: PickUpTime
  onChange: (value: PickUpTime) => void
  /** See `offeredDates`. */
  skipsLateDay: boolean
  /** Without a date the times say so. Otherwise they open all the same, and are empty. */
  asksForDate?: boolean
  errors?: { date?: FieldError; time?: FieldError }
}

const labelled = (values: string[], pattern: string) =>
  values.map((value) => ({ value, label: dayjs(value).format(pattern) }))

/** A day and a time at which the drivers call. */
export function PickUpPickers({ value: { date, time }, onChange, skipsLateDay, asksForDate, errors }: Props) {
  const window = pickUpWindow(useSettings())
  const [now, setNow] = useState(dayjs)

  const dates = window ? offeredDates(window, now, { skipsLateDay }) : []
  // The value of the first day moves with the clock, so a chosen one is found by its day.
  const day = dates.find((offered) => offered.slice(0, 10) === date.slice(0, 10)) ?? date
  const timesOn = (chosen: string) => (window && chosen ? offeredTimes(window, chosen) : [])
  // What was chosen earlier still shows when it is no longer offered.
  const including = (offered: string[], chosen: string) => [...new Set([...offered, chosen])].filter(Boolean).sort()

  const chooseDate = (chosen: string) => {
    onChange({ date: chosen, time: '' })
    if (!timesOn(chosen).length) toast('Cannot select current date. Please select next available date.')
  }

  return (
    <Row gap={12} align="start">
      <Column fill>
        <SelectField
          label="Pick Date"
          items={labelled(including(dates, day), 'DD-MMM-YYYY')}
          value={day}
          onChange={chooseDate}
          error={errors?.date}
          canOpen={() => {
            setNow(dayjs())
            return true
          }}
        />
      </Column>
      <Column fill>
        <SelectField
          label="Pick Time"
          items={labelled(including(timesOn(day), time), 'hh:mm A')}
          value={time}
          onChange={(chosen) => onChange({ date: day, time: chosen })}
          error={errors?.time}
          canOpen={() => {
            if (date || !asksForDate) return true
            toast('Please select a date.')
            return false
          }}
        />
      </Column>
    </Row>
  )
}

/** Tells when the drivers call. */
export function AvailabilityHelp() {
  const settings = useSettings()
  const { d2d_pickup_schedule_start_time: start = '', d2d_pickup_schedule_end_time: end = '' } = settings ?? {}
  const text =
    `Delivery pick-up time Selection Available between ${start} to ${end}. \n\n` +
    `Delivery pick up time selection available after ${settings?.d2d_pickup_time_hours ?? ''} hours of order confirmation.`
  return <HelpButton onPress={() => alert('Delivery Availability', text)} />
}
