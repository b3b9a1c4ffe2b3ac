import type { Outcome } from '@/core/api/answer'
import { readDealChoice, readEventChoice, readJobChoice, readProductChoice } from './readThings'
import { fetchfeedCategories, fetchfeedDeals, fetchfeedEvents, fetchfeedJob, fetchfeedProduct } from './requests'
import type { PostType, TaggedThing } from './types'

export interface TagChoices {
  types: PostType[]
  /** The author's own: products, events, deals and jobs. */
  things: TaggedThing[]
}

/** All that the tag step offers. Without a part of it, a choice would lack its type or its button. */
export async function loadTagChoices(): Promise<Outcome<TagChoices>> {
  const [types, products, events, deals, jobs] = await Promise.all([
    fetchfeedCategories(),
    fetchfeedProduct(),
    fetchfeedEvents(),
    fetchfeedDeals(),
    fetchfeedJob(),
  ])
  const problem = [types, products, events, deals, jobs].find(({ ok }) => !ok)
  if (problem) return { ...problem, data: null }
  const things = [
    ...(products.data ?? []).map(readProductChoice),
    ...(events.data ?? []).map(readEventChoice),
    ...(deals.data ?? []).map(readDealChoice),
    ...(jobs.data ?? []).map(readJobChoice),
  ]
  return { ...types, data: { types: types.data ?? [], things } }
}
