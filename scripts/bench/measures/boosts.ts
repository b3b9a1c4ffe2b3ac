/*
 * Times the same request for the product list on two backends filled alike, one without boosts and
 * one with many, and judges the second by the first.
 */
import { productApi } from '@/core/api/endpoints'
import { startBoost } from '../../../server/features/boost/boosts'
import { addProducts } from '../addProducts'
import type { Measure } from '../measure'
import { sampled, timed } from '../sampling'

/** On the server alone: the page of the marketplace on which the boosted listings end and the others begin. */
export const measure: Measure = async (bench) => {
  const [plain, boosting] = [await bench.backend(), await bench.backend()]
  for (const backend of [plain, boosting]) addProducts(backend, 5_000)
  // The yardstick must not have a single boosted listing.
  plain.db.run('DELETE FROM boost')
  const { db } = boosting
  // With row ids from 1 to 5,000 this picks 40, 80 and so on, which makes the 125 in the figure's
  // name.
  for (const { id } of db.all<{ id: string }>('SELECT product_id AS id FROM product WHERE rowid % 40 = 0')) {
    startBoost(db, { kind: 'product', id }, 3)
  }

  const fields = { page: 3, zipcode: '07040', radius: 25 }
  const { none, some } = await sampled(
    {
      none: () => timed(() => plain.post(productApi.PRODUCT_LIST, fields)),
      some: () => timed(() => boosting.post(productApi.PRODUCT_LIST, fields)),
    },
    101,
  )
  const against = { name: 'without boosts', value: none.ms }
  return [{ name: 'a page of 5,000 listings, 125 boosted', value: some.ms, unit: 'ms', against, atMost: 1.5 }]
}
