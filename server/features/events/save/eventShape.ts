import { costText } from '@/features/events/rules/cost'
import { performerAddress } from '@/features/events/rules/performerRules'
import type { Values } from '../../../api/field'
import { choice, commaList, dateTime, flag, id, json, list, matching, record, text, unread } from '../../../api/fields'

/** Left out it counts as empty, and the rules of the form then say so in their words. */
const written = (most: number) => text(most).or('')

/** Flags are kept as they are sent. */
const setting = choice('0', '1').or('0')

const venue = record({
  TBD: choice('0', '1').optional,
  venue_name: written(200),
  address: written(300),
  zipcode: written(10),
  city: written(100),
  state: written(100),
})

/** What lists show, and the event's row keeps as the form has it, in columns of the same names. */
export const listedShape = {
  event_name: written(200),
  description: written(20_000),
  type: choice('1', '2').or(''),
  start_date: dateTime.or(''),
  start_time: dateTime.or(''),
  end_date: dateTime.or(''),
  end_time: dateTime.or(''),
  timezone: written(100),
  event_privacy: choice('1', '2').or(''),
  category_id: id.or(''),
}

/** The same, for the host's switches. */
export const settingShape = {
  required_approval: setting,
  rsvps_require_guest_approval: setting,
  rsvps_max_capacity: setting,
  rsvps_enable_waitlist: setting,
  require_guest_approval: setting,
  show_guest_count: setting,
  questionnaire_enable: setting,
}

/** The same, for what it costs. */
export const costShape = {
  cost_per_person: matching(costText).or(''),
  venmo_username: written(100),
  cash_app_tag: written(100),
  paypal_username: written(100),
}

export const eventShape = {
  ...listedShape,
  ...settingShape,
  ...costShape,
  link: written(500),
  venue: json(venue).optional,
  zipcode: written(10),
  co_organiger_email: commaList(id, 50),
  max_attendance: matching(/^\d{1,6}$/).or('100'),
  questionnaire: json(list(record({ question: written(1000), required: setting }), 100)).or([]),
  chip_in: setting,
  ticket_availability: setting,
  ticket_link: written(500),
  tags: json(list(text(100), 100)).or([]),

  old_participate_user: json(list(record({ id, name: text(100).or('') }), 100)).or([]),
  new_participate_user: json(list(record({ name: text(100), email: matching(performerAddress) }), 100)).or([]),
  /** What the app believes. It grants nothing. */
  is_subscription: flag,
  ...unread('email', 'add_participate'),
}

export type EventFields = Values<typeof eventShape>
