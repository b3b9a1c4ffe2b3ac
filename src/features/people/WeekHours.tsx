import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { weekRows, type BusinessHours } from './businessHours'

interface Props {
  hours: BusinessHours
  /** What a closed day reads. */
  whenClosed?: 'Closed' | 'CLOSED'
}

/** A business's whole week, for a dialog or a sheet. */
export const WeekHours = ({ hours, whenClosed = 'Closed' }: Props) => (
  <Column gap={8}>
    {weekRows(hours).map(({ day, lines, isToday }, index) => {
      if (day === undefined) {
        return (
          <Text key={index} weight="bold" style={{ textTransform: 'capitalize' }}>
            {lines}
          </Text>
        )
      }
      const weight = isToday ? 'bold' : 'regular'
      return (
        <Row key={index} gap={16} align="start" justify="between">
          <Text weight={weight}>{`${day} :`}</Text>
          <Text weight={weight} align="right" style={{ flexShrink: 1 }}>
            {lines.join('\n').replace('Closed', whenClosed)}
          </Text>
        </Row>
      )
    })}
  </Column>
)
