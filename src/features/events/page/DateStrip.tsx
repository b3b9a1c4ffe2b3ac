import { useNavigation } from '@react-navigation/native'
import { readUnderLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import { colors, edge, radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { ChipRow } from '@/toolkit/ui/choices/ChipRow'
import { Column } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { eventDetails } from '../eventDetails'
import { dateTexts } from '../rules/eventTimes'
import type { EventDateRecord, EventDetails } from '../types'

/** The dates of an event that takes place more than once. Another one opens in the place of this one. */
export function DateStrip({ event }: { event: EventDetails }) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  if (!event.otherDates.length) return null

  async function open(event_id: string) {
    const other = await readUnderLoader(() => dispatch(eventDetails.load(event_id)))
    if (other && navigation.isFocused()) navigation.setParams({ event_id } as never)
  }

  return (
    <Column style={{ marginTop: 12, marginHorizontal: -edge }}>
      <ChipRow>
        <DateChip date={event} chosen />
        {event.otherDates.map((date) => (
          <DateChip key={date.event_id} date={date} onPress={() => void open(date.event_id)} />
        ))}
      </ChipRow>
    </Column>
  )
}

function DateChip({ date, chosen, onPress }: { date: EventDateRecord; chosen?: boolean; onPress?: () => void }) {
  const { time, zone } = dateTexts(date)
  return (
    <Touch
      label={`${time} ${zone}`}
      aria-pressed={!!chosen}
      onPress={onPress}
      style={{
        minHeight: 48,
        justifyContent: 'center',
        paddingHorizontal: 12,
        borderWidth: 1,
        borderRadius: radii.field,
        borderColor: chosen ? colors.action : colors.page,
        backgroundColor: chosen ? colors.chosen : colors.page,
      }}
    >
      <Text variant={chosen ? 'title' : 'body'} align="center">
        {time}
      </Text>
      <Text variant="note" color="secondary" align="center">
        {zone}
      </Text>
    </Touch>
  )
}
