import { timestamp, type Database } from '../../storage/database'

interface Rating {
  /** Who is rated. */
  user_id: string
  author_id: string
  stars: number
  review?: string
}

export function addRating(db: Database, rating: Rating, created_at = timestamp()) {
  db.insert('person_rating', { rating_id: db.newId(), ...rating, review: rating.review ?? '', created_at })
}

/** A person's average, to a tenth of a star, and the number of their ratings. */
export function ratingOf(db: Database, user_id: string) {
  const row = db.get<{ average: number | null; count: number }>(
    'SELECT round(avg(stars), 1) AS average, count(*) AS count FROM person_rating WHERE user_id = ?',
    user_id,
  )
  return { rating: String(row?.average ?? 0), total_review: String(row?.count ?? 0) }
}
