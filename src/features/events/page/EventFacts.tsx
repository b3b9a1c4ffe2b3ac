import type { ReactNode } from 'react'
import { openWebLink } from '@/toolkit/outside/openLinks'
import { plainText } from '@/toolkit/rules/richText'
import type { IconName } from '@/toolkit/theme/icons'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Section } from '@/toolkit/ui/layout/Section'
import { Icon } from '@/toolkit/ui/text/Icon'
import { RichText } from '@/toolkit/ui/text/RichText'
import { Text } from '@/toolkit/ui/text/Text'
import type { EventDetails } from '../types'
import { eventPlace } from '../rules/eventCodes'
import { whenTexts } from '../rules/eventTimes'
import { DateStrip } from './DateStrip'
import { placeTexts, priceText, typeText } from './eventTexts'
import { FactRow } from './FactRow'
import { Performing } from './Performing'

/** What an event is: its name and dates, where it takes place, what it costs and what it is about. */
export function EventFacts({ event }: { event: EventDetails }) {
  const { event_name, link, description } = event
  const when = whenTexts(event)
  const place = placeTexts(event)

  return (
    <>
      <Text variant="display" accessibilityRole="header">
        {event_name}
      </Text>
      <DateStrip event={event} />
      <Column style={{ paddingTop: 6 }}>
        <FactRow icon="calendar-event" title={when.days} text={when.times} />
        {place && (
          <FactRow
            icon={event.type === eventPlace.online ? 'video' : 'map-pin'}
            {...place}
            onPress={link ? () => void openWebLink(link) : undefined}
          />
        )}
        <Performing event={event} />
      </Column>

      <Column gap={4} style={{ paddingTop: 10, paddingBottom: 12 }}>
        <Text variant="title">{typeText(event)}</Text>
        <Price event={event} />
      </Column>

      {plainText(description) ? (
        <Section title="About">
          <RichText html={description} limit={100} />
        </Section>
      ) : null}
    </>
  )
}

/** The way to the tickets, or what the host asks for. An event that sells tickets elsewhere names no price. */
function Price({ event }: { event: EventDetails }) {
  const { hasTickets, ticket_link } = event
  if (!hasTickets && !ticket_link) {
    const price = priceText(event)
    return price === 'Free' ? <Text>{price}</Text> : <Marked icon="coin">{price}</Marked>
  }
  if (!hasTickets || !ticket_link) return null
  return (
    <Row justify="between">
      <Marked icon="ticket">Ticket</Marked>
      <AppButton kind="small" label="Get" about="Ticket" onPress={() => void openWebLink(ticket_link)} />
    </Row>
  )
}

const Marked = ({ icon, children }: { icon: IconName; children: ReactNode }) => (
  <Row gap={8}>
    <Icon name={icon} size={18} />
    <Text>{children}</Text>
  </Row>
)
