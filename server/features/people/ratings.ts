import { timestamp, type Database } from '../../storage/database'

interface Rating {
  /** Who is rated. */
  user_id: string
  author_id: string
  stars: number
  review?: string
}

/** Keeps what one person thinks of another, in the place of what they thought before. */
export const addRating = (db: Database, { user_id, author_id, stars, review = '' }: Rating, created_at = timestamp()) =>
  db.run(
    `INSERT OR REPLACE INTO rating_of_person (user_id, author_id, stars, review, created_at) VALUES (?, ?, ?, ?, ?)`,
    user_id,
    author_id,
    stars,
    review,
    created_at,
  )

/** A person's average, to a tenth of a star, and the number of their ratings. */
export function ratingOf(db: Database, user_id: string) {
  const row = db.get<{ average: number | null; count: number }>(
    'SELECT round(avg(stars), 1) AS average, count(*) AS count FROM rating_of_person WHERE user_id = ?',
    user_id,
  )
  return { rating: String(row?.average ?? 0), total_review: String(row?.count ?? 0) }
}
