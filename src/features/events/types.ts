/** An event, as the server answers it. */
export interface EventRecord {
  event_id: string
  user_id: string
}
