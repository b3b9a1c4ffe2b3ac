import type { EVENT_APIS } from '@/core/api/endpoints'
import type { FeeFields } from '@/features/boost/saveInCategory'
import type { AddedOnce, PaymentMeans } from '@/features/payments/types'
import type { Question } from '@/toolkit/rules/questions'
import type { KeptMedia, MediaDraft, MediaItem } from '@/toolkit/upload/types'
import type { EventDetails } from '../eventDetails'
import type { EventCategory } from '../types'

export interface CoHostEntry {
  email: string
  /** The user_id. */
  id: string
}

/** Somebody whom the host wants to perform. */
export interface NewPerformer {
  name: string
  email: string
}

/** Somebody who performs at one of the host's events. */
export interface PerformerRow extends NewPerformer {
  id: string
  /** "1" if they perform at the event that was asked about. */
  is_participate: string
}

/** Where people meet. Online events have none. */
export interface Venue {
  /** "1" while the place is still to be decided. */
  TBD: string
  venue_name: string
  address: string
  zipcode: string
  city: string
  state: string
}

/** What the settings page edits. Flags are "1" or "0". */
export interface SettingsDraft {
  /** The newest comes first. */
  coHost: CoHostEntry[]

  /** "1" if no new guests are accepted. */
  rsvps_accept: string
  rsvps_require_guest_approval: string
  /** "1" if `maximum_attendees` counts. */
  rsvps_max_capacity: string
  maximum_attendees: string
  /** No page edits it. An edit sends back what the stored event has. */
  rsvps_enable_waitlist: string

  questionnaire_enable: string
  questionnaire: readonly Question[]

  /** "1" shows the guest list. */
  require_guest_approval: string
  show_guest_count: string

  require_chip_in: string
  /** In dollars. */
  cost_per_person: string
  /** The host's names at three payment services. */
  venmo_cost: string
  cash_app: string
  paypal: string

  ticket_availability: string
  ticket_link: string

  /** Those who have performed at the host's events before, and those who are new. */
  oldParticipant: PerformerRow[]
  participant: NewPerformer[]
}

/** The event that is being written or edited. */
export interface EventDraft extends Venue, SettingsDraft, AddedOnce, MediaDraft {
  /** The event as it was loaded for editing. Null for a new one. */
  eventData: EventDetails | null
  name: string
  /** Wall clock times, sent as they stand here: "2026-03-01 17:05:00". */
  start_date: string
  start_time: string
  end_date: string
  end_time: string
  timezone: string
  category: EventCategory | null
  /** What can be chosen, if that was loaded with the event or after a refusal. Otherwise the field for it asks. */
  categories: readonly EventCategory[]
  /** HTML. */
  description: string
  /** An `eventPlace`, or empty. */
  type: string
  /** Where an online event takes place. */
  link: string
  /** An `eventPrivacy`, or empty. */
  event_privacy: string
  /** The newest comes first. */
  images: MediaItem[]
  /** They only show in the preview. */
  tags: string[]
  /** The ids of all who have been listed as performing at the edited event, even if the host has taken them out since. */
  seenPerformers: readonly string[]

  /** How the fee of the category is to be paid, once that has been asked. */
  means: PaymentMeans | null
}

type Texts<Name extends string> = Record<Name, string>

/** An event as it is saved. Lists travel as JSON text. Its media follow by themselves. */
export type EventFormData = Texts<'type' | 'link' | 'venue' | 'description' | 'event_name' | 'event_privacy'> &
  Texts<'start_date' | 'start_time' | 'end_date' | 'end_time' | 'timezone' | 'category_id' | 'zipcode'> &
  Texts<'max_attendance' | 'ticket_availability' | 'ticket_link' | 'co_organiger_email' | 'cost_per_person'> &
  Texts<'require_guest_approval' | 'rsvps_require_guest_approval' | 'show_guest_count' | 'required_approval'> &
  Texts<'questionnaire_enable' | 'questionnaire' | 'rsvps_max_capacity' | 'rsvps_enable_waitlist'> &
  Texts<'chip_in' | 'venmo_username' | 'cash_app_tag' | 'paypal_username'> &
  Texts<'new_participate_user' | 'old_participate_user' | 'add_participate' | 'is_subscription' | 'email'>

type EditFields = KeptMedia & Texts<'event_id' | 'event_status' | 'event_user_setting_id' | 'chip_in_id'>

declare module '@/core/api/types' {
  interface Contracts {
    [EVENT_APIS.ADD_EVENT]: {
      fields: EventFormData & FeeFields & { private_visiblity: '0'; attempt_id: string }
      answer: { event_id: string }
    }
    [EVENT_APIS.EDIT_EVENT]: { fields: EventFormData & FeeFields & EditFields; answer: { event_id: string } }
    [EVENT_APIS.CANCELEVENT]: { fields: { event_id: string; cancel_reason: string } }
    /** The account with this address. */
    [EVENT_APIS.CHECKEMAIL]: { fields: { email: string }; answer: { id: string } }
    /** The id is empty for a new event. */
    [EVENT_APIS.addPerformers]: { fields: { event_id: string }; answer: PerformerRow[] }
  }
}
