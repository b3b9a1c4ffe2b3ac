import { productSetStatus } from './productStatus'

const { Pending, Sold, MarkedPending, MarkedSold } = productSetStatus

/** What a reviewer looks at. Stored pictures and videos are named by their addresses, in order. */
interface Reviewed {
  name: string
  description: string
  location: string
  image: readonly string[]
}

const alwaysReviewed: string[] = [Pending, Sold, MarkedPending, MarkedSold]

/** Whether an edit sends a listing back to the reviewer. A form without a place or pictures leaves those as they are. */
export function shouldProductGoUnderReview(edited: Reviewed, stored: Reviewed & { product_status: string }) {
  const [now, before] = [edited.image, stored.image]
  const hasOtherMedia = now.length !== before.length || now.some((address, place) => address !== before[place])
  return (
    edited.name !== stored.name ||
    edited.description !== stored.description ||
    (edited.location !== '' && edited.location !== stored.location) ||
    (now.length > 0 && before.length > 0 && hasOtherMedia) ||
    alwaysReviewed.includes(stored.product_status)
  )
}
