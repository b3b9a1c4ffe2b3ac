import type { ReactNode } from 'react'
import { openWebLink } from '@/toolkit/outside/openLinks'
import { addressText } from '@/toolkit/rules/addressText'
import { wallClockText } from '@/toolkit/rules/dates'
import { isRequired } from '@/toolkit/rules/questions'
import { plainText } from '@/toolkit/rules/richText'
import { edge } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { LabelValue } from '@/toolkit/ui/layout/LabelValue'
import { Section } from '@/toolkit/ui/layout/Section'
import { Gallery } from '@/toolkit/ui/media/Gallery'
import { Icon } from '@/toolkit/ui/text/Icon'
import { RichText } from '@/toolkit/ui/text/RichText'
import { Text } from '@/toolkit/ui/text/Text'
import { typeText } from '../../page/eventTexts'
import { FactRow } from '../../page/FactRow'
import { eventPlace } from '../../rules/eventCodes'
import type { EventDraft } from '../types'

/** The whole draft on one page. */
export function Preview({ draft }: { draft: EventDraft }) {
  const { coHost, participant } = draft
  return (
    <>
      <Gallery media={draft.images} height={320} />
      <Column padX={edge} style={{ paddingTop: 16, paddingBottom: 24 }}>
        <Heading draft={draft} />
        <Facts draft={draft} />
        {plainText(draft.description) !== '' && (
          <Section title="Description">
            <RichText html={draft.description} limit={100} />
          </Section>
        )}
        {draft.hasCost && <Cost draft={draft} />}
        {draft.hasQuestions && <Questions draft={draft} />}
        <Addresses title="Co-Host" people={coHost} />
        <Addresses title="Participant" people={participant} />
      </Column>
    </>
  )
}

const Heading = ({ draft }: { draft: EventDraft }) => (
  <>
    <Row gap={16} align="start" justify="between">
      <Column fill>
        <Text variant="display" accessibilityRole="header">
          {draft.name}
        </Text>
      </Column>
      <Row gap={4} accessible accessibilityLabel={`Max capacity: ${draft.maximum_attendees}`} style={{ minHeight: 32 }}>
        <Icon name="user" size={18} />
        <Text>{draft.maximum_attendees}</Text>
      </Row>
    </Row>
    {draft.tags.length > 0 && (
      <Row gap={8} wrap style={{ paddingTop: 8 }}>
        {draft.tags.map((tag, place) => (
          <Row key={place} ground="page" radius="field" padX={10} padY={6}>
            <Text>{tag}</Text>
          </Row>
        ))}
      </Row>
    )}
  </>
)

const dayAndTime = (date: string, time: string) =>
  `${wallClockText(date, 'ddd DD MMM, YYYY')} ${wallClockText(time, 'hh:mm A')}`

function Facts({ draft }: { draft: EventDraft }) {
  const { type, link, ticket_link } = draft
  return (
    <Column padY={8}>
      <FactRow
        icon="calendar-event"
        title={`${dayAndTime(draft.start_date, draft.start_time)} to\n${dayAndTime(draft.end_date, draft.end_time)}`}
      />
      {type === eventPlace.online ? (
        <FactRow
          icon="video"
          title="Join online event"
          text="Connect with others going to this event"
          onPress={link ? () => void openWebLink(link) : undefined}
        />
      ) : (
        <FactRow icon="map-pin" title={placeText(draft)} />
      )}
      {draft.hasTickets && (
        <FactRow icon="ticket" title="Ticket">
          <Row>
            <AppButton kind="small" label="Get" about="Ticket" onPress={() => void openWebLink(ticket_link)} />
          </Row>
        </FactRow>
      )}
      <Column gap={4} style={{ paddingTop: 10 }}>
        <Text variant="title">{typeText(draft)}</Text>
        {draft.category && <Text>{draft.category.category_name}</Text>}
      </Column>
    </Column>
  )
}

const placeText = ({ isUndecided, address, city, state, zipcode }: EventDraft) =>
  isUndecided ? 'TO BE DECIDED' : addressText([address, city, state], zipcode)

const Cost = ({ draft: { cost_per_person, venmo_cost, paypal, cash_app } }: { draft: EventDraft }) => (
  <Section>
    <LabelValue label="Cost Per Person" value={`$ ${cost_per_person}`} look="bold" />
    {venmo_cost !== '' && <LabelValue label="Venmo :" value={venmo_cost} />}
    {paypal !== '' && <LabelValue label="PayPal :" value={paypal} />}
    {cash_app !== '' && <LabelValue label="Cash App :" value={cash_app} />}
  </Section>
)

const Questions = ({ draft }: { draft: EventDraft }) => (
  <Section title="Questions">
    {draft.questions.map((asked, place) => (
      <Column key={place} gap={2}>
        <Text variant="title">{`Question No : ${place + 1}`}</Text>
        <Line>{`Question : ${asked.question}`}</Line>
        <Line>{`Is Required : ${isRequired(asked)}`}</Line>
      </Column>
    ))}
  </Section>
)

const Addresses = ({ title, people }: { title: string; people: readonly { email: string }[] }) =>
  people.length > 0 && (
    <Section title={title}>
      {people.map(({ email }, place) => (
        <Line key={place}>{email}</Line>
      ))}
    </Section>
  )

const Line = ({ children }: { children: ReactNode }) => <Text color="secondary">{children}</Text>
