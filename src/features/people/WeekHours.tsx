import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { weekRows, type BusinessHours } from './businessHours'

/** A business's whole week, for a dialog or a sheet. */
export const WeekHours = ({ hours }: { hours: BusinessHours }) => (
  <Column gap={8}>
    {weekRows(hours).map(({ day, lines, isToday }, index) => {
      const weight = isToday ? 'bold' : 'regular'
      return (
        <Row key={index} gap={16} align="start" justify="between">
          {day !== undefined && <Text weight={weight}>{`${day} :`}</Text>}
          <Text weight={weight} align={day === undefined ? 'left' : 'right'} style={{ flexShrink: 1 }}>
            {lines.join('\n')}
          </Text>
        </Row>
      )
    })}
  </Column>
)
