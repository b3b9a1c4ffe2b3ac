import type { EVENT_APIS } from '@/core/api/endpoints'
import type { CommentFields, SentComment } from '@/features/content/types'
import type { PerformerRecord } from '../types'

/** A comment or a reply, as an event's endpoints spell it. */
export interface EventComment extends SentComment {
  event_comment_id: string
  event_id: string
  event_comments_create_at: string
  /** A reply has none. */
  reply?: EventComment[]
}

type OfEvent = { event_id: string }

declare module '@/core/api/types' {
  interface Contracts {
    [EVENT_APIS.INTERESTED_IN_EVENT]: { fields: OfEvent & { interested: '0' | '1' } }
    /**
     * `guest_user` is how many more the person brings, and `user_questionnaire` JSON text: the questions with their answers,
     * or empty. `guest_approval` is "0" if the app expects the host to be asked. The server decides.
     */
    [EVENT_APIS.GOING_IN_EVENT]: {
      fields: OfEvent & { going: '0' | '1'; guest_user: number; user_questionnaire: string; guest_approval: '0' | '1' }
    }
    [EVENT_APIS.GET_EVENT_COOMENT]: { fields: OfEvent; answer: EventComment[] }
    [EVENT_APIS.ADD_EVENT_COOMENT]: { fields: OfEvent & CommentFields; answer: { comment_data: EventComment } }
    [EVENT_APIS.DEL_EVENT_COOMENT]: { fields: OfEvent & { event_comment_id: string } }
    [EVENT_APIS.PARTICIPANT_LIST]: { fields: OfEvent; answer: Partial<PerformerRecord>[] }
    [EVENT_APIS.ADD_PERFORMER]: { fields: OfEvent & { code: string; type: '1'; name: string; email: string } }
    [EVENT_APIS.ACCEPTINVITATION]: { fields: OfEvent & { participate_id: string; accept_note: string } }
    [EVENT_APIS.REMOVEINVITATION]: { fields: OfEvent & { participate_id: string } }
  }
}
