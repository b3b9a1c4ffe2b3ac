import { toast } from '@/core/signals/overlays'
import { today } from '@/toolkit/rules/dates'
import { DateField } from '@/toolkit/ui/fields/DateField'
import type { FieldError } from '@/toolkit/ui/fields/Field'
import { PickerField } from '@/toolkit/ui/fields/PickerField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import type { DealDraft } from './types'

type Days = Pick<DealDraft, 'start_date' | 'end_date'>

interface Props extends Days {
  timezone: string
  onChange: (days: Partial<Days>) => void
  startError?: FieldError
  endError?: FieldError
}

/** One below the other where a date wouldn't fit into half the width. */
const half = { flexGrow: 1, flexBasis: 165 }

const pattern = 'ddd, DD MMM YYYY'
const dayOf = (moment: string) => moment.slice(0, 'YYYY-MM-DD'.length)

/** The first and the last day of a deal, each as a whole. Another first day needs a new last one. */
export function DealDays({ start_date, end_date, timezone, onChange, startError, endError }: Props) {
  return (
    <Row gap={12} wrap align="start">
      <Column style={half}>
        <DateField
          mode="date"
          label="Start Date*"
          pattern={pattern}
          value={start_date}
          min={today(timezone)}
          error={startError}
          onChange={(day) => onChange({ start_date: day && `${day} 00:00:00`, end_date: '' })}
        />
      </Column>
      <Column style={half}>
        {start_date ? (
          <DateField
            key={start_date}
            label="End Date*"
            mode="date"
            pattern={pattern}
            value={end_date}
            min={dayOf(start_date)}
            error={endError}
            onChange={(day) => onChange({ end_date: day && `${day} 23:59:59` })}
          />
        ) : (
          <PickerField
            label="End Date*"
            icon="calendar"
            value=""
            error={endError}
            onPress={() => toast('Please select start date.')}
          />
        )}
      </Column>
    </Row>
  )
}
