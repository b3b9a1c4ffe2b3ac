import type { EVENT_APIS } from '@/core/api/endpoints'
import type { Person, PublicUser } from '@/features/people/types'
import type { AnsweredQuestion } from '@/toolkit/rules/questions'
import type { GuestDecision } from '../rules/eventCodes'

interface ListedPerson extends Pick<PublicUser, 'first_name' | 'profile' | 'is_subscription'> {
  /** Of the guest record, not of the person. */
  id: string
}

/** Somebody who has answered whether they come. */
export interface EventGuestRow extends ListedPerson {
  user_id: string
  /** How many more they bring. */
  guest_user: string
  /** See `guestDecision`. */
  guest_approval_status: string
  /** JSON text: `AnsweredQuestion[]`. Empty if there are none, and for all but the host. */
  user_questionnaire: string
}

/** A guest in lists. Made by `readGuest`. */
export interface Guest extends Person {
  /** Of the guest record, not of the person. */
  id: string
  /** How many more they bring. */
  guests: number
  decision: GuestDecision | undefined
  /** Only for the host. */
  answers: AnsweredQuestion[]
}

/** A guest who has answered the host's questions. */
export interface QuestionnaireRow extends ListedPerson {
  user_questionnaire: string
}

/** Somebody who has looked at an event. Only its host is told who. */
type ViewerRow = Pick<EventGuestRow, 'id'> & Partial<EventGuestRow>

type OfEvent = { event_id: string }

declare module '@/core/api/types' {
  interface Contracts {
    /** With `type` "1", those who wait for the host's approval. */
    [EVENT_APIS.EVENT_GOING_USERS_LIST]: { fields: OfEvent & { type?: '1' }; answer: EventGuestRow[] }
    [EVENT_APIS.EVENT_NOT_GOING_USERS_LIST]: { fields: OfEvent; answer: EventGuestRow[] }
    [EVENT_APIS.EVENT_INTERESTED_USERS_LIST]: { fields: OfEvent; answer: EventGuestRow[] }
    [EVENT_APIS.EVENT_VIEWED_USERS_LIST]: { fields: OfEvent; answer: ViewerRow[] }
    [EVENT_APIS.QUESTION_LIST]: { fields: OfEvent; answer: QuestionnaireRow[] }
    /** `id` is that of the guest's row; "1" approves, "2" rejects. */
    [EVENT_APIS.CHANGE_GUEST_STATUS]: { fields: OfEvent & { id: string; guest_approval: '1' | '2' } }
  }
}
