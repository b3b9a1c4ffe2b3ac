import { productApi } from '@/core/api/endpoints'
import { communities } from '../../../server/features/communities/demoCommunities'
import { setShares } from '../../../server/features/sharing/shares'
import { addProducts } from '../addProducts'
import type { Figure, Measure } from '../measure'
import { sampled, timed } from '../sampling'

/** On the server alone: a page of the marketplace when every other listing is for one community only. */
export const measure: Measure = async (bench) => {
  const [open, half] = [await bench.backend(), await bench.backend()]
  for (const backend of [open, half]) {
    // Copies of one listing, so that both pages weigh the same: what a page holds costs more than finding it.
    backend.db.run('UPDATE orders SET product_id = NULL') // or else they would keep their listings
    backend.db.run("DELETE FROM product WHERE product_id <> '1002'")
    addProducts(backend, 5_000)
  }
  const communityIds = Object.values(communities).map(({ id }) => id)
  half.db.transaction(() => {
    const listings = half.db.all<{ id: string }>('SELECT product_id AS id FROM product ORDER BY created_at, id')
    listings
      .filter((_, index) => index % 2)
      .forEach(({ id }, index) => {
        const community = communityIds[index % communityIds.length] ?? ''
        setShares(half.db, { kind: 'product', id }, [community], true)
      })
  })

  const figures: Figure[] = []
  for (const [who, name] of [['a guest'], ['a member', 'amara']] as const) {
    const pageFrom = (backend: typeof open) => {
      const fields = { page: 1, zipcode: '07040', radius: 25, ...(name && backend.signIn(name)) }
      return () => timed(() => backend.post(productApi.PRODUCT_LIST, fields))
    }
    const { plain, shared } = await sampled({ plain: pageFrom(open), shared: pageFrom(half) }, 101)
    const against = { name: 'without shares', value: plain.ms }
    figures.push({ name: `half for communities, as ${who}`, value: shared.ms, unit: 'ms', against, atMost: 1.3 })
  }
  return figures
}
