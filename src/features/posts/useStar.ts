import { useAppDispatch } from '@/core/store/hooks'
import { recordKind } from '@/core/store/recordKind'
import { useChanged } from '@/core/store/useChanged'
import { useMark } from '@/core/store/useMark'
import { dealKind } from '@/features/deals/dealKind'
import { eventKind } from '@/features/events/eventKind'
import { jobKind } from '@/features/jobs/jobKind'
import { loadWishlist, savedMarks } from '@/features/product/wishlist'
import { postKind } from './postKind'
import { bookmarkPost } from './requests'
import type { Post } from './types'

interface Star {
  id: string
  saved: boolean
}

/** The records of a kind, of which only the star matters here. */
const starsOf = ({ name }: { name: string }) => recordKind<Star>(name, { idOf: ({ id }) => id })

/** A thing has the same star in the feed as on its own page and among the saved things of its kind. */
const stars = {
  post: starsOf(postKind),
  product: starsOf(savedMarks),
  event: starsOf(eventKind),
  deal: starsOf(dealKind),
  job: starsOf(jobKind),
}

/** Whether a card's thing is saved, and the way to change that. */
export function useStar({ kind, item_id, story_id, share_id, saved = false }: Post) {
  const dispatch = useAppDispatch()
  // A boosted profile is never saved.
  const records = stars[kind === 'profile' ? 'post' : kind]
  const { saved: isSaved } = useChanged(records, { id: item_id, saved })
  const setSaved = useMark(records, item_id, 'saved', async (on) => {
    const name = share_id ? { share_id } : { story_id }
    const outcome = await bookmarkPost({ ...name, saved: on ? '1' : '0' })
    if (outcome.ok && kind === 'product') void dispatch(loadWishlist())
    return outcome
  })
  return { isSaved, setSaved }
}
