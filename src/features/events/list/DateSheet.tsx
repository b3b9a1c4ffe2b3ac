import { Chip } from '@/toolkit/ui/choices/Chip'
import { DateChip } from '@/toolkit/ui/choices/DateChip'
import { Row } from '@/toolkit/ui/layout/Box'
import { BottomSheet } from '@/toolkit/ui/overlays/BottomSheet'
import type { OverlayProps } from '@/toolkit/ui/overlays/Overlay'
import { EVENT_DATE_FILTERS, type DateFilter } from '../rules/dateFilters'
import type { EventFilter } from './eventQuery'

const { ALL, TODAY, THIS_WEEK, THIS_MONTH, NEXT_MONTH, SELECT_DATE } = EVENT_DATE_FILTERS

export const dateOptions: { label: string; date: DateFilter }[] = [
  { label: 'All', date: ALL },
  { label: 'Today', date: TODAY },
  { label: 'This Week', date: THIS_WEEK },
  { label: 'This Month', date: THIS_MONTH },
  { label: 'Next Month', date: NEXT_MONTH },
]

interface Props extends OverlayProps {
  filter: EventFilter
  onChange: (changes: Partial<EventFilter>) => void
}

export const DateSheet = ({ filter: { date, day }, onChange, ...overlay }: Props) => (
  <BottomSheet {...overlay} title="Date" action={{ label: 'DONE' }}>
    <Row gap={8} wrap>
      {dateOptions.map((option) => (
        <Chip
          key={option.date}
          kind="option"
          label={option.label}
          chosen={option.date === date}
          onPress={() => onChange({ date: option.date, day: '' })}
        />
      ))}
      <DateChip label="Select Date" value={day} onChange={(chosen) => onChange({ date: SELECT_DATE, day: chosen })} />
    </Row>
  </BottomSheet>
)
