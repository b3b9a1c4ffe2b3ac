import { useState } from 'react'
import { useRequest } from '@/toolkit/screens/useRequest'
import { filePart } from '@/toolkit/upload/filePart'
import type { MediaItem } from '@/toolkit/upload/types'
import { addProductReview, getProductReviews } from '../requests'
import type { ReviewRecord } from '../types'
import { readReview, type Review } from './readReview'

export interface ReviewDraft {
  /** Where it was bought: "1" through the app, "2" elsewhere. */
  type: string
  description: string
  rating: number
  photos: MediaItem[]
}

export type Reviews = ReturnType<typeof useReviews>

/** Replaces the earlier version of a review, or adds it to the end. */
function withReview(reviews: Review[], review: Review) {
  const isKnown = reviews.some(({ id }) => id === review.id)
  return isKnown ? reviews.map((one) => (one.id === review.id ? review : one)) : [...reviews, review]
}

/** The reviews of one product, oldest first, and the way to add the user's own. */
export function useReviews(product_id: string) {
  const { data, reload } = useRequest(() => getProductReviews({ product_id }), product_id)
  const [own, setOwn] = useState<Review>()
  const loaded = data ?? []

  const finish = (review: ReviewRecord) => setOwn(readReview(review))
  const add = async ({ photos, ...written }: ReviewDraft, from: string) => {
    const fields = { product_id, ...written, 'image[]': photos.map(filePart) }
    const outcome = await addProductReview(fields, { from, finish })
    if (outcome.ok && outcome.data) finish(outcome.data)
    return outcome
  }

  return { list: own ? withReview(loaded, own) : loaded, add, reload }
}
