import { textFields } from '@/core/api/textFields'
import { parseJSONList, parseJSONSafely, parseObjectToArray } from '@/toolkit/rules/json'
import { givenText, givenTexts, isOn } from '@/toolkit/rules/presence'
import { readEvent } from './readEvent'
import { readHost, readPerformer } from './readPeople'
import { readQuestions } from './rules/eventQuestions'
import { readEventSettings } from './rules/eventSettings'
import { plainTexts, type EventDetails, type EventRecord, type Venue } from './types'

/** Another app may have left out or misspelt any part of it. */
export function readVenue(json: unknown): Venue {
  const stored = parseJSONSafely<Partial<Record<keyof Omit<Venue, 'isUndecided'> | 'TBD', string>>>(json)
  const { TBD, venue_name = '', address = '', zipcode = '', city = '', state = '' } = textFields(stored ?? {})
  return { isUndecided: TBD === '1', venue_name, address, zipcode, city, state }
}

const countOf = (count: string | undefined) => Number(count) || 0

/** An event as its page gets it, as a plain record. Null if it has no id. */
export function readEventDetails(record: EventRecord): EventDetails | null {
  const summary = readEvent(record)
  if (!summary) return null
  const { event_user_setting: setting, event_chip_in: chipIn } = record
  const questions = readQuestions(setting?.questionnaire)
  const { name: first_name, picture: profile } = summary.host
  const host = { id: summary.user_id, first_name, profile, ...record.host }
  return {
    ...summary,
    ...givenTexts({ ...record, ...chipIn }, plainTexts),
    path_images: record.path_images,
    video_thumb: record.video_thumb,
    venue: readVenue(record.venue),
    tags: parseJSONList<string>(record.tags),
    ...readEventSettings({
      // A limit or questions that nobody has switched off count.
      rsvps_max_capacity: record.max_attendance ? '1' : '0',
      questionnaire_enable: questions.length ? '1' : '0',
      ...record,
      ...setting,
      ...chipIn,
    }),
    questions,
    hosts: [host, ...parseObjectToArray(record.co_email)].map(readHost),
    hostCount: countOf(record.host_count),
    guestCount: countOf(record.total_going),
    placesTaken: countOf(record.total_going_user),
    guests: countOf(record.guest_user),
    invitation: givenTexts({ ...record.participate }, ['participate_id', 'accept_note']),
    mayEnterCode: String(record.is_participate) === '0' && !isOn(record.is_invitation),
    performers: parseObjectToArray(record.participate_list).map(readPerformer),
    performerCount: countOf(record.participate_count),
    otherDates: parseObjectToArray(record.upcomming_event),
    hasPaid: !!record.paidDetails?.id,
    sentBack: {
      event_status: givenText(record.event_status),
      event_user_setting_id: givenText(setting?.event_user_setting_id),
      chip_in_id: givenText(chipIn?.id),
    },
  }
}
