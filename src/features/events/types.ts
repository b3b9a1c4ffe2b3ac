export interface EventRecord {
  event_id: string
  user_id: string
}
