import { givenText } from '@/toolkit/rules/presence'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import type { DeliveryOption } from '../types'

export const ChosenOptions = ({ options }: { options: readonly DeliveryOption[] }) =>
  options.map(({ option_name, option_title, type, value }, place) => (
    <Column key={place} gap={2}>
      {givenText(option_name) ? (
        <Row justify="between" gap={16}>
          <Text style={{ flexShrink: 1 }}>{`${place + 1}.  ${option_name}`}</Text>
          {type === 'nooption' && <Text variant="title">Yes</Text>}
        </Row>
      ) : null}
      {givenText(option_title) ? (
        <Row justify="between" gap={16} style={{ paddingLeft: 20 }}>
          <Text color="secondary">{option_title}</Text>
          {givenText(value) ? (
            <Text variant="title" align="right" style={{ flexShrink: 1 }}>{`> ${value}`}</Text>
          ) : null}
        </Row>
      ) : null}
    </Column>
  ))
