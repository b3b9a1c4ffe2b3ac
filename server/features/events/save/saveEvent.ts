/*
 * Saves the event form, both for a new event and for an edit. The fields are checked, the
 * category's fee is settled, and the row is written; co-hosts and performers follow, since they
 * hang on the saved event. Adding and editing share the steps that build the row and save the
 * people. An edit also compares the event before and after, to tell those who planned to come. The
 * order matters: a refused form must not cost, mail or change anything.
 */
import { EVENT_APIS } from '@/core/api/endpoints'
import { readEventSettings, eventSettingFields, type EventSettings } from '@/features/events/rules/eventSettings'
import { eventRules } from '@/features/events/rules/formRules'
import { isKnownZone } from '@/toolkit/rules/dates'
import { answer } from '../../../api/answers'
import { check } from '../../../api/check'
import { pickShape } from '../../../api/field'
import { id, unread } from '../../../api/fields'
import { findZip } from '../../../maps/zipcodes'
import { timestamp, type Database } from '../../../storage/database'
import { payForCategory } from '../../boost/payForCategory'
import { reviewAgain } from '../../content/kinds'
import { keepMedia, keptMediaShape, type Keeping } from '../../content/media'
import { ownItem } from '../../content/ownItem'
import { paying, type PayingContext } from '../../payments/paying'
import { hasAccount } from '../../people/publicUser'
import { adding } from '../../sharing/adding'
import { findEventCategory } from '../categories'
import { findEvent, insertEvent, updateEvent, type StoredEvent, type Venue } from '../events'
import { sendPerformerCode } from '../performerCode'
import { costShape, eventShape, listedShape, type EventFields } from './eventShape'
import { setPerformers } from './performers'
import { tellOfMove } from './tellExpected'

type Save = PayingContext<typeof eventShape>

const editShape = { ...eventShape, event_id: id, ...keptMediaShape }

/**
 * Stands in when no venue is sent, so that the rules meet empty fields and refuse an in-person
 * event in their own words.
 */
const noVenue: Venue = { venue_name: '', address: '', zipcode: '', city: '', state: '' }

/** Refuses what the form itself would have refused, and what only the server can know. */
function checkEvent(fields: EventFields, venue: Venue, settings: EventSettings) {
  const category = findEventCategory(fields.category_id)
  const isUndecided = venue.TBD === '1'
  // Each rule is a pair: whether it holds, and the message if it doesn't. A zipcode is looked up
  // only for an event in person whose place is decided, so an online one passes whatever its venue
  // says.
  check([
    ...eventRules({
      ...fields,
      ...venue,
      ...settings,
      isUndecided,
      questions: fields.questionnaire,
      name: fields.event_name,
      category: category ?? null,
      maximum_attendees: fields.max_attendance,
    }),
    [fields.type !== '2' || isUndecided || !!findZip(venue.zipcode), 'Please enter valid zipcode.'],
    [isKnownZone(fields.timezone), 'Please select timezone'],
  ])
  // Can't be missing here, as the rules above refuse a form whose category isn't found.
  return category!
}

/** All that a form sets in the event's own row, once it has passed and its fee is paid. */
function eventFrom(context: Save, event_id: string, before?: StoredEvent) {
  const { fields } = context
  const venue = fields.venue ?? noVenue
  const settings = readEventSettings(fields)
  // Has to come before the fee is paid below, so that nobody pays for a form that is then refused.
  const category = checkEvent(fields, venue, settings)
  const isOnline = fields.type === '1'
  // Only one kind of place is kept. An event that turns from online to in person loses its link,
  // and the other way round its venue.
  return {
    ...pickShape({ ...listedShape, ...costShape }, fields),
    link: isOnline ? fields.link : '',
    venue: isOnline ? '' : JSON.stringify(venue),
    max_attendance: fields.max_attendance,
    ...eventSettingFields(settings),
    questionnaire: JSON.stringify(fields.questionnaire),
    ticket_link: fields.ticket_link,
    tags: JSON.stringify(fields.tags),
    paid_id: payForCategory(context, category, before?.paid_id, {
      name: fields.event_name,
      type: 'event',
      paid_for: event_id,
    }),
  } satisfies Partial<StoredEvent>
}

/** The co-hosts as the form names them: each once, and never the host. */
function setCoHosts(db: Database, { event_id, user_id: host }: StoredEvent, named: readonly string[]) {
  // The list is replaced as a whole, so a co-host whom the form no longer names is gone.
  db.run('DELETE FROM event_host WHERE event_id = ?', event_id)
  for (const user_id of new Set(named)) {
    if (user_id !== host && hasAccount(db, user_id)) db.insert('event_host', { event_id, user_id })
  }
}

function addEvent(context: Save) {
  const { db, fields, user } = context
  // The id is drawn before there is a row, because the payment and the hash of the performer code
  // both refer to it.
  const own = { event_id: db.newId(), user_id: user.user_id }
  const row = eventFrom(context, own.event_id)
  // Comes after the form has passed, so a refused one mails no code. Only the hash goes into the
  // row.
  const code_hash = sendPerformerCode(context, { ...row, ...own })
  insertEvent(db, { ...row, ...own, code_hash, zipcode: fields.zipcode, created_at: timestamp() })
  return savePeople(context, own.event_id, 'Event added successfully.')
}

function editEvent(context: Save & Keeping, event_id: string) {
  // Settles whose event it is before anything is charged or written.
  ownItem(context, 'event', event_id)
  // The event as it was: it carries the earlier payment, tells whether the host has called it off,
  // and is what the new times and place are compared with.
  const before = findEvent(context.db, event_id)!
  updateEvent(context.db, before, eventFrom(context, event_id, before))
  keepMedia(context, 'event', event_id)
  // What its host has called off stays so.
  if (!before.cancel_reason) reviewAgain(context.db, 'event', event_id)
  // Whoever is only being invited by this edit hears of no move.
  tellOfMove(context, before, findEvent(context.db, event_id)!)
  // Performers and co-hosts whom this edit drops are still in the tables until now, so they have
  // heard of a move.
  return savePeople(context, event_id, 'Event updated successfully.')
}

function savePeople(context: Save, event_id: string, message: string) {
  // Read again after the write, so that invitations go out under the name just saved.
  const event = findEvent(context.db, event_id)!
  setCoHosts(context.db, event, context.fields.co_organiger_email)
  setPerformers(context, event, context.fields)
  return answer({ event_id }, { message })
}

export const saveEndpoints = [
  adding(
    EVENT_APIS.ADD_EVENT,
    'event',
    { ...eventShape, ...unread('private_visiblity') },
    { add: addEvent, idIn: ({ event_id }) => event_id, edit: editEvent },
  ),
  paying(
    EVENT_APIS.EDIT_EVENT,
    { ...editShape, ...unread('event_user_setting_id', 'event_status', 'chip_in_id') },
    (context) => editEvent(context, context.fields.event_id),
  ),
]
