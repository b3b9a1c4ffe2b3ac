import type { EVENT_APIS } from '@/core/api/endpoints'
import type { FeeFields } from '@/features/boost/feeFields'
import type { PaymentMeans } from '@/features/payments/types'
import type { Question } from '@/toolkit/rules/questions'
import type { KeptMedia, MediaDraft, MediaItem } from '@/toolkit/upload/types'
import type { EventSettings, SettingFields } from '../rules/eventSettings'
import type { EventCategory, EventDetails, Venue } from '../types'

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

/** What the settings page edits. */
export interface SettingsDraft extends EventSettings {
  /** The newest comes first. */
  coHost: CoHostEntry[]
  /** It stays while `hasLimit` is off. */
  maximum_attendees: string
  questions: readonly Question[]

  /** In dollars. */
  cost_per_person: string
  /** The host's names at three payment services. */
  venmo_cost: string
  cash_app: string
  paypal: string

  ticket_link: string

  /** Who is to perform: people who have done so at the host's events, and new ones. */
  participant: readonly (PerformerRow | NewPerformer)[]
}

/** The event that is being written or edited. */
export interface EventDraft extends Venue, SettingsDraft, MediaDraft {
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
  tags: string[]
  /** Who performed when the edit began. */
  participantBefore: readonly PerformerRow[]

  /** How the fee of the category is to be paid, once that has been asked. */
  means: PaymentMeans | null
}

type Texts<Name extends string> = Record<Name, string>

/** An event as it is saved. Lists travel as JSON text. Its media follow by themselves. */
export type EventFormData = Texts<'type' | 'link' | 'venue' | 'description' | 'event_name' | 'event_privacy'> &
  Texts<'start_date' | 'start_time' | 'end_date' | 'end_time' | 'timezone' | 'category_id' | 'zipcode'> &
  Texts<'max_attendance' | 'ticket_link' | 'tags' | 'co_organiger_email' | 'questionnaire'> &
  SettingFields &
  Texts<'cost_per_person' | 'venmo_username' | 'cash_app_tag' | 'paypal_username'> &
  Texts<'new_participate_user' | 'old_participate_user' | 'add_participate' | 'is_subscription' | 'email'>

type EditFields = KeptMedia & EventDetails['sentBack'] & { event_id: string }

declare module '@/core/api/types' {
  interface Contracts {
    [EVENT_APIS.ADD_EVENT]: {
      fields: EventFormData & FeeFields & { private_visiblity: '0' }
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
