import { useUser } from '@/core/store/hooks'
import { mayRetry } from '@/toolkit/screens/loader'
import { useRequest } from '@/toolkit/screens/useRequest'
import { readDealChoice, readEventChoice, readJobChoice, readProductChoice } from './readThings'
import { fetchfeedCategories, fetchfeedDeals, fetchfeedEvents, fetchfeedJob, fetchfeedProduct } from './requests'
import type { PostType, TaggedThing } from './types'

export interface TagChoices {
  /** Until then, a choice would lack its type and its button. */
  isLoading: boolean
  types: PostType[]
  /** The author's own: products, events, deals and jobs. */
  things: TaggedThing[]
  /** Asks again for the lists that are missing. Undefined if that can't help. */
  retry?: () => void
}

/** All that the tag step offers. A list that can't be loaded doesn't take the others along. */
export function useTagChoices(): TagChoices {
  const key = useUser() && ''
  const types = useRequest(fetchfeedCategories, key)
  const products = useRequest(fetchfeedProduct, key)
  const events = useRequest(fetchfeedEvents, key)
  const deals = useRequest(fetchfeedDeals, key)
  const jobs = useRequest(fetchfeedJob, key)

  const requests = [types, products, events, deals, jobs]
  const missing = requests.filter(mayRetry)
  return {
    isLoading: requests.some(({ state }) => state === 'loading'),
    types: types.data ?? [],
    things: [
      ...(products.data ?? []).map(readProductChoice),
      ...(events.data ?? []).map(readEventChoice),
      ...(deals.data ?? []).map(readDealChoice),
      ...(jobs.data ?? []).map(readJobChoice),
    ],
    retry: missing.length ? () => missing.forEach(({ retry }) => retry()) : undefined,
  }
}
