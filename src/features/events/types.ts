import type { EVENT_APIS } from '@/core/api/endpoints'

export interface EventRecord {
  event_id: string
  user_id: string
}

declare module '@/core/api/types' {
  interface Contracts {
    [EVENT_APIS.GET_EVENT_DETAILS]: { fields: { event_id: string }; answer: EventRecord }
    [EVENT_APIS.VIEWED_EVENT]: { fields: { event_id: string; viewed: '1' } }
  }
}
