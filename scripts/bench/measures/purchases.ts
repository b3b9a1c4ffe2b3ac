import { ApiPhaseGenerator, productApi } from '@/core/api/endpoints'
import type { Neighbour } from '../../../server/features/accounts/demoPeople'
import { addOrder, type StoredOrder } from '../../../server/features/orders/orders'
import { openMarketplace } from '../landmarks'
import type { Measure } from '../measure'
import { sampled } from '../sampling'

const myHub = 'button:has-text("My Hub")'
const firstRow = '[aria-label*=", VO-"] img'

/** Opens "Orders & Listings" for somebody with 10 purchases, and for somebody with 300. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  const demo = site.db.all<StoredOrder>('SELECT * FROM orders')

  async function buyerOf(count: number, name: Neighbour) {
    const session = site.signIn(name)
    for (let copy = 0; copy < count; copy++) {
      const { product_id, order_type, order_status, pay_amount } = demo[copy % demo.length]!
      addOrder(site.db, { buyer_id: session.user_id, product_id, order_type, order_status, pay_amount })
    }
    const person = await site.userRecordOf(name)

    return () =>
      bench.onPhone(site, { person }, async (phone) => {
        await openMarketplace(phone)
        await phone.page.waitForTimeout(3000)
        const { ms } = await phone.tap(myHub, firstRow)
        await phone.page.waitForTimeout(1000)
        const request = await phone.page.evaluate(
          async ({ address, session }) => {
            const start = performance.now()
            await (await fetch(address, { method: 'POST', body: new URLSearchParams(session) })).text()
            return performance.now() - start
          },
          { address: ApiPhaseGenerator(undefined, productApi.USER_BUY_PRODUCTS), session },
        )
        return { ms: ms - request }
      })
  }

  const { few, many } = await sampled({ few: await buyerOf(10, 'ben'), many: await buyerOf(300, 'ingrid') }, 5)

  const against = { name: 'those of 10', value: few.ms }
  return [{ name: 'first of 300 purchases, less the request', value: many.ms, unit: 'ms', against, atMost: 1.5 }]
}
