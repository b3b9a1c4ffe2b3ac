import { productApi } from '@/core/api/endpoints'
import { addProducts } from '../addProducts'
import type { Measure } from '../measure'
import { medians, timed } from '../sampling'

/** On the server alone: a page of the marketplace among many listings. */
export const measure: Measure = async (bench) => {
  const [small, large] = [await bench.backend(), await bench.backend()]
  addProducts(large, 5_000)
  const fields = { page: 1, zipcode: '07040', radius: 25 }
  const { few, many } = await medians(
    {
      few: () => timed(() => small.post(productApi.PRODUCT_LIST, fields)),
      many: () => timed(() => large.post(productApi.PRODUCT_LIST, fields)),
    },
    101,
  )
  const against = { name: 'the demo’s', value: few.ms }
  return [{ name: 'a page of 5,000 listings', value: many.ms, unit: 'ms', against, atMost: 2 }]
}
