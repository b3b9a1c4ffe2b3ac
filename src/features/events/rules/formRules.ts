import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { holdsWebAddress } from '@/toolkit/rules/holdsWebAddress'
import type { EventDraft } from '../form/types'
import { eventPlace } from './eventCodes'
import { hasEnded } from './eventTimes'

/** What the form asks for. The server checks the same fields by the same rules. */
type CheckedEvent = Pick<
  EventDraft,
  | ('type' | 'link' | 'isUndecided' | 'address' | 'zipcode' | 'city' | 'state' | 'event_privacy' | 'name')
  | ('start_date' | 'start_time' | 'end_date' | 'end_time' | 'timezone' | 'hasTickets' | 'ticket_link')
  | ('hasQuestions' | 'questions' | 'hasLimit' | 'maximum_attendees')
  | ('hasCost' | 'cost_per_person')
> & {
  category: object | null
  /** Null for a new one. The server leaves it out, as a late request is no fault of its sender. */
  eventData?: object | null
  /** The server gets them later, and so leaves them out. */
  images?: readonly unknown[]
}

type Rules = FieldRule<keyof CheckedEvent>[]

const isFilled = (text: string) => text.trim() !== ''

const linkRules = ({ link }: CheckedEvent, name: string): Rules => [
  [isFilled(link), `Please add ${name} of your event.`, 'link'],
  [holdsWebAddress(link), `Please enter valid ${name} of your event.`, 'link'],
]

/** City and state come with the zip code, and only the city can be typed, too. */
const venueRules = ({ address, zipcode, city, state }: CheckedEvent): Rules => [
  [isFilled(address), 'Please enter venue address.', 'address'],
  [zipcode.trim().length >= 5, 'Please enter valid zipcode.', 'zipcode'],
  [isFilled(city), 'Please enter venue city.', 'city'],
  [isFilled(state), 'Please enter venue state.', 'zipcode'],
]

/** An event that takes place somewhere needs to say where, unless that is still to be decided. */
export function placeRules(event: CheckedEvent, linkName = 'meeting link'): Rules {
  if (event.type === eventPlace.online) return linkRules(event, linkName)
  return event.type === eventPlace.inPerson && !event.isUndecided ? venueRules(event) : []
}

/** The texts have one form, so that their order is that of the times. */
export function timeRules(event: CheckedEvent): Rules {
  const { start_date, start_time, end_date, end_time } = event
  // Its times may have been chosen before its zone.
  const isOver = event.eventData === null && event.timezone !== '' && hasEnded(event)
  return [
    [start_date !== '', 'Please select start date of your event', 'start_date'],
    [start_time !== '', 'Please select start time of your event', 'start_time'],
    [end_date !== '', 'Please select end date of your event', 'end_date'],
    [end_time !== '', 'Please select end time of your event', 'end_time'],
    [end_time >= start_time, 'Your event can’t end before it starts.', 'end_date'],
    [!isOver, 'Your event would be over already.', 'end_date'],
    [event.timezone !== '', 'Please select timezone', 'timezone'],
  ]
}

export const ticketRules = ({ hasTickets, ticket_link }: CheckedEvent): Rules => [
  [!hasTickets || isFilled(ticket_link), 'Please enter ticket link.', 'ticket_link'],
  [ticket_link === '' || holdsWebAddress(ticket_link), 'Please enter valid ticket link.', 'ticket_link'],
]

const mediaRules = ({ images }: CheckedEvent): Rules => [
  [images?.length !== 0, 'Please select minimum 1 image', 'images'],
]

/** All that an event needs before it can be shown and saved. */
export function eventRules(event: CheckedEvent): Rules {
  const questions = event.hasQuestions ? event.questions : null
  return [
    ...placeRules(event),
    [
      !questions || questions.every(({ question }) => isFilled(question)),
      'All question fields must be filled.',
      'questions',
    ],
    [event.event_privacy !== '', 'Please select visibility.', 'event_privacy'],
    [isFilled(event.name), 'Please enter event name', 'name'],
    [event.category !== null, 'Please select category.', 'category'],
    ...timeRules(event),
    ...ticketRules(event),
    ...mediaRules(event),
    [!event.hasLimit || isFilled(event.maximum_attendees), 'Please enter Max Capacity.', 'maximum_attendees'],
    [questions?.length !== 0, 'Please enter Questions.', 'questions'],
    [!event.hasCost || event.cost_per_person !== '', 'Please Enter Cost Per Person.', 'cost_per_person'],
    [event.type !== '', 'Please select where type.', 'type'],
  ]
}
