/*
 * Times three requests without a phone and without signing in: the same page of listings on a
 * small and on a large backend, and a search on the large one. The small backend's time is what
 * both others are held against.
 */
import { productApi } from '@/core/api/endpoints'
import { addProducts } from '../addProducts'
import type { Measure } from '../measure'
import { sampled, timed } from '../sampling'

/** On the server alone: a page of the marketplace among many listings, and a search through all of them. */
export const measure: Measure = async (bench) => {
  const [small, large] = [await bench.backend(), await bench.backend()]
  addProducts(large, 20_000)
  const fields = { page: 1, zipcode: '07040', radius: 25 }
  const { few, many, none } = await sampled(
    {
      few: () => timed(() => small.post(productApi.PRODUCT_LIST, fields)),
      many: () => timed(() => large.post(productApi.PRODUCT_LIST, fields)),
      // Place and radius are the same as for the lists; the keyword is meant to match no listing,
      // which leaves no early hit to stop at.
      none: () => timed(() => large.post(productApi.SEARCH_PRODUCT, { ...fields, keyword: 'zeppelin' })),
    },
    101,
  )
  const against = { name: 'the demo’s', value: few.ms }
  return [
    { name: 'a page of 20,000 listings', value: many.ms, unit: 'ms', against, atMost: 2 },
    { name: 'finding none among them', value: none.ms, unit: 'ms', against, atMost: 2 },
  ]
}
