import { toast } from '@/core/signals/overlays'
import { toLocalFromUtc, toUtcFromLocal } from '@/toolkit/rules/dates'
import { useNow } from '@/toolkit/screens/useNow'
import { DateField } from '@/toolkit/ui/fields/DateField'
import type { FieldError } from '@/toolkit/ui/fields/Field'
import { PickerField } from '@/toolkit/ui/fields/PickerField'
import type { EventDraft } from './types'

type Times = Pick<EventDraft, 'start_date' | 'start_time' | 'end_date' | 'end_time' | 'timezone'>

interface Props {
  times: Times
  onChange: (times: Partial<Times>) => void
  startError?: FieldError
  endError?: FieldError
}

/** The start and the end of the event. Another start needs a new end. */
export function TimingSelector({ times, onChange, startError, endError }: Props) {
  const { start_date, start_time, end_date, timezone } = times
  const now = useNow()
  // Until the zone is chosen it may be any, and none is farther behind UTC.
  const earliest = timezone
    ? toLocalFromUtc(toUtcFromLocal(now), undefined, timezone)
    : toUtcFromLocal(now - 12 * 60 * 60 * 1000)
  return (
    <>
      <DateField
        mode="datetime"
        label="Start Date*"
        value={start_time}
        min={earliest}
        error={startError}
        onChange={(start) => onChange({ start_date: start, start_time: start, end_date: '', end_time: '' })}
      />
      {start_time ? (
        <DateField
          key={start_date}
          label="End Date*"
          mode="datetime"
          value={end_date}
          min={start_date}
          error={endError}
          onChange={(end) => onChange({ end_date: end, end_time: end })}
        />
      ) : (
        <PickerField
          label="End Date*"
          icon="calendar"
          value=""
          error={endError}
          onPress={() => toast('Please select start time.')}
        />
      )}
    </>
  )
}
