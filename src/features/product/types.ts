/** A buyer's review of a product. */
export interface ReviewRecord {
  id: string
  user_id: string
  rating: string
  description: string
}
