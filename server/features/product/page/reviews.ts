/*
 * Lists a product's reviews and adds new ones. Each person has one row per product, which
 * keepReview creates or extends, and whose photos are stored as a JSON list of upload names. When
 * an attempt is sent again with changes, its earlier photos are dropped before it is added anew.
 */
import { productApi } from '@/core/api/endpoints'
import { services } from '@/core/config'
import { reviewLimits } from '@/features/product/rules/reviewLimits'
import type { ReviewRecord } from '@/features/product/types'
import { refuse } from '../../../api/answers'
import { anyone } from '../../../api/endpoints'
import { pickShape } from '../../../api/field'
import { choice, decimal, file, id, list, text } from '../../../api/fields'
import { removeUpload } from '../../../api/uploads'
import type { Resources } from '../../../resources'
import { timestamp, type Database } from '../../../storage/database'
import { creating } from '../../payments/paying'
import { visibleProduct } from '../productRecord'

interface Review {
  product_id: string
  user_id: string
  rating: number
  type: string
  description: string
  photos: string[]
}

type StoredReview = Omit<ReviewRecord, 'rating' | 'images' | 'path'> & { rating: number; photos: string }

/**
 * Has no condition of its own; each use appends its WHERE.
 */
const selectReviews = `
  SELECT review.id, review.user_id, user.first_name AS username, user.profile,
    review.rating, review.description, review.photos, review.created_at
  FROM product_review AS review JOIN user USING (user_id)`

/**
 * Stored photos ["a.jpg"] become images [{"image":"a.jpg"}], and a rating of 3.5 becomes the text
 * "3.5".
 */
const reviewRecord = ({ rating, photos, ...review }: StoredReview): ReviewRecord => ({
  ...review,
  rating: String(rating),
  images: JSON.stringify((JSON.parse(photos) as string[]).map((image) => ({ image }))),
  path: services.uploads,
})

/** A person has one review of a product. A later one adds its photos, and replaces the stars or the text if it has any. */
export function keepReview(db: Database, review: Review, at = timestamp()) {
  const { product_id, user_id, rating, type, description, photos } = review
  const own = `${selectReviews} WHERE product_id = ? AND user_id = ?`
  const earlier = db.get<StoredReview>(own, product_id, user_id)

  // A rating of 0 or an empty text keeps the earlier one, while the type is always replaced. New
  // photos go to the end, an order that dropPhotos relies on. created_at stays, and with it the
  // review's place in the list.
  if (earlier) {
    db.run(
      'UPDATE product_review SET rating = ?, type = ?, description = ?, photos = ? WHERE id = ?',
      rating || earlier.rating,
      type,
      description || earlier.description,
      JSON.stringify([...(JSON.parse(earlier.photos) as string[]), ...photos]),
      earlier.id,
    )
  } else db.insert('product_review', { ...review, id: db.newId(), photos: JSON.stringify(photos), created_at: at })

  // Read back from the database, because the answer also needs the author's name and profile.
  return reviewRecord(db.get<StoredReview>(own, product_id, user_id)!)
}

/** Takes away the last photos that a review had by then. */
function dropPhotos(context: Resources, { id, images }: ReviewRecord, count: number) {
  const { db } = context
  // With four images and a count of 2, the last two are taken. The second argument matters for a
  // count of 0, where splice(-0) alone would take them all.
  const dropped = (JSON.parse(images) as { image: string }[]).map(({ image }) => image).splice(-count, count)
  // The row is read afresh, as it may have gained photos since that answer. Only the dropped names
  // are filtered out.
  const review = db.get<{ photos: string }>('SELECT photos FROM product_review WHERE id = ?', id)
  const photos = (JSON.parse(review?.photos ?? '[]') as string[]).filter((photo) => !dropped.includes(photo))
  db.run('UPDATE product_review SET photos = ? WHERE id = ?', JSON.stringify(photos), id)
  // The uploads go last, when the row no longer names them.
  for (const photo of dropped) removeUpload(context, photo)
}

const written = {
  product_id: id,
  rating: decimal(0, 5).or(0),
  type: choice('1', '2'),
  description: text(reviewLimits.characters).or(''),
  'image[]': list(file('picture'), reviewLimits.photos),
}

export const reviewEndpoints = [
  anyone(productApi.PRODUCT_REVIEW_LIST, { product_id: id }, ({ db, fields, user }) => {
    const { product_id } = visibleProduct(db, fields.product_id, user?.user_id)
    const oldestFirst = `${selectReviews} WHERE product_id = ? ORDER BY review.created_at, review.rowid`
    return db.all<StoredReview>(oldestFirst, product_id).map(reviewRecord)
  }),

  creating(
    productApi.PRODUCT_ADD_REVIEW,
    written,
    ({ db, fields, user: { user_id } }) => {
      // Only the fields of written are kept, because keepReview spreads the review into the
      // insert, where each field is a column.
      const { 'image[]': uploads, ...review } = pickShape(written, fields)
      visibleProduct(db, review.product_id, user_id)
      // 3.5 doubled is 7 and passes; 3.3 doubled is 6.6 and is refused.
      if (!Number.isInteger(review.rating * 2)) throw refuse('A rating counts in half stars.')
      return keepReview(db, { ...review, user_id, photos: uploads.map(({ name }) => name) })
    },
    (context, { asked, data }) => ({
      words: 'Your review has been added.',
      replace(add) {
        // Changed before its author knew that it had arrived, it brings its photos once more.
        dropPhotos(context, data, asked['image[]'].length)
        return add()
      },
    }),
  ),
]
