import { copyText } from '@/toolkit/outside/openLinks'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Row } from '@/toolkit/ui/layout/Box'
import { Section } from '@/toolkit/ui/layout/Section'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import type { EventDetails } from '../types'

/** Where guests send what the host asks of them. */
export function ChipIn({ event }: { event: EventDetails }) {
  const { hasCost, cost_per_person, venmo_username, cash_app_tag, paypal_username } = event
  if (!hasCost) return null
  const ways = [
    { name: 'Venmo', account: venmo_username },
    { name: 'Cash App', account: cash_app_tag },
    { name: 'PayPal', account: paypal_username },
  ]
  return (
    <Section>
      <Row gap={16} justify="between">
        <Heading>Chip in</Heading>
        {cost_per_person ? <Text variant="title">{`Ticket Price : $${cost_per_person}`}</Text> : null}
      </Row>
      {ways.map(
        ({ name, account }) =>
          !!account && (
            <Row key={name} gap={16} justify="between" style={{ minHeight: 36 }}>
              <Text lines={1} style={{ flexShrink: 1 }}>
                {`${name} : `}
                <Text weight="semiBold" color="action">
                  {account}
                </Text>
              </Text>
              <AppButton
                kind="smallOutline"
                label="Copy"
                about={name}
                onPress={() => void copyText(account, `Copy ${name} Link.`)}
              />
            </Row>
          ),
      )}
    </Section>
  )
}
