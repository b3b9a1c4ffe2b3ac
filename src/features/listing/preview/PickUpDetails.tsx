import { preferredD2DTiming } from '@/features/delivery/rules/preferredTimings'
import { givenText } from '@/toolkit/rules/presence'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import type { PickUp } from '../types'
import { Entry, Section } from './Section'

/** What the driver will be told about the place where the item is collected. */
export function PickUpDetails({ pickUp }: { pickUp: PickUp }) {
  const timing = preferredD2DTiming.find(({ id }) => id === pickUp.D2DPreferredTiming)
  const options = pickUp.D2DSelectedOptions ?? []
  return (
    <Section title="Vicinora Door to Door Details">
      <Column gap={16}>
        <Entry title="Address">{pickUp.D2DAddress}</Entry>
        <Entry title="Preferred Timing">{timing?.option ?? ''}</Entry>
        {pickUp.D2DDescribe !== '' && <Entry title="Package Details">{pickUp.D2DDescribe}</Entry>}
        {options.length > 0 && (
          <Entry title="Options">
            {options.map(({ option_id, option_name, option_title, type, value }, index) => (
              <Column key={option_id} padY={2}>
                <Line left={`${index + 1}. ${givenText(option_name)}`} right={type === 'nooption' ? 'Yes' : ''} />
                <Line left={givenText(option_title)} right={givenText(value) && `> ${value}`} />
              </Column>
            ))}
          </Entry>
        )}
      </Column>
    </Section>
  )
}

const Line = ({ left, right }: { left: string; right: string }) =>
  (left || right) !== '' && (
    <Row gap={16} align="start">
      <Text color="secondary" style={{ flex: 1 }}>
        {left}
      </Text>
      <Text>{right}</Text>
    </Row>
  )
