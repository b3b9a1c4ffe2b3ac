import { shoppingZip } from '@/core/session/shoppingPlace'
import type { AppState } from '@/core/store/state'
import { pick } from '@/toolkit/rules/pick'
import { processHtml } from '@/toolkit/rules/processHtml'
import { eventPlace } from '../rules/eventCodes'
import { eventSettingFields } from '../rules/eventSettings'
import type { Venue } from '../types'
import type { EventDraft, EventFormData } from './types'

/** The venue as records hold it. */
const venueText = ({ isUndecided, venue_name, address, zipcode, city, state }: Venue) =>
  JSON.stringify({ TBD: isUndecided ? '1' : undefined, venue_name, address, zipcode, city, state })

/** Switched off, it costs nothing, unless the event names a price without asking for it, which nobody has touched. */
function costOf({ hasCost, cost_per_person, eventData }: EventDraft) {
  const isUntouched = eventData?.hasCost === false && eventData.cost_per_person === cost_per_person
  return hasCost || isUntouched ? cost_per_person : ''
}

/** The draft as a save sends it. Media and payment are added to it. */
export const eventForm = ({ eventForm: draft, user }: AppState): EventFormData => ({
  type: draft.type,
  link: draft.type === eventPlace.online ? draft.link : '',
  venue: draft.type === eventPlace.inPerson ? venueText(draft) : '',
  description: processHtml(draft.description),
  event_name: draft.name,
  ...pick(draft, 'start_date', 'start_time', 'end_date', 'end_time', 'event_privacy'),
  max_attendance: draft.maximum_attendees || '100',
  ...eventSettingFields(draft),
  ticket_link: draft.ticket_link,
  tags: JSON.stringify(draft.tags),
  // Their ids, whatever its name says.
  co_organiger_email: draft.coHost.map(({ id }) => id).join(','),
  category_id: draft.category?.category_id ?? '',
  timezone: draft.timezone,
  cost_per_person: costOf(draft),
  // Where the host is, which places an online event.
  zipcode: shoppingZip({ user }),
  questionnaire: JSON.stringify(draft.questions),
  venmo_username: draft.venmo_cost,
  cash_app_tag: draft.cash_app,
  paypal_username: draft.paypal,
  new_participate_user: JSON.stringify(draft.participant.filter((who) => !('id' in who))),
  old_participate_user: JSON.stringify(draft.participant.filter((who) => 'id' in who)),
  add_participate: draft.participant.length ? '1' : '0',
  is_subscription: user.userData?.is_subscription ?? '',
  email: user.userData?.email ?? '',
})
