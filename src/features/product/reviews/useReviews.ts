import { useRequest } from '@/toolkit/screens/useRequest'
import { filePart } from '@/toolkit/upload/filePart'
import type { MediaItem } from '@/toolkit/upload/types'
import { addProductReview, getProductReviews } from '../requests'

export interface ReviewDraft {
  /** Where it was bought: "1" through the app, "2" elsewhere. */
  type: string
  description: string
  rating: number
  photos: MediaItem[]
}

export type Reviews = ReturnType<typeof useReviews>

/** The reviews of one product, oldest first, and the way to add the user's own. */
export function useReviews(product_id: string) {
  const { data, reload } = useRequest(() => getProductReviews({ product_id }), product_id)

  const add = async ({ photos, ...written }: ReviewDraft, form: string) => {
    const fields = { product_id, ...written, 'image[]': photos.map(filePart) }
    return addProductReview(fields, { from: { form }, finish: reload })
  }

  return { list: data ?? [], add, reload }
}
