import { useNow } from '@/toolkit/screens/useNow'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Text, type TextProps } from '@/toolkit/ui/text/Text'
import { getTodaySchedule, type BusinessHours } from './businessHours'

interface Props extends Pick<TextProps, 'variant' | 'color'> {
  hours: BusinessHours
}

/** When a business is open today. A second period stands under the first, and both below the word if there is no room. */
export function TodayHours({ hours, ...text }: Props) {
  const { before, lines } = getTodaySchedule(hours, new Date(useNow()))
  return (
    <Row wrap align="start" style={{ flexShrink: 1, columnGap: 4 }}>
      {before && <Text {...text}>{before}</Text>}
      <Column style={{ flexShrink: 1 }}>
        {lines.map((line, index) => (
          <Text key={index} {...text}>
            {line}
          </Text>
        ))}
      </Column>
    </Row>
  )
}
