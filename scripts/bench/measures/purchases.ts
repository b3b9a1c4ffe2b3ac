/*
 * Compares how many functions the page calls to open a short and a long list of purchases.
 * `callsWith` adds the orders to the shared site first, and only then opens a phone as their
 * buyer. The two runs use different people, because the orders of the first stay in the database.
 */
import type { Neighbour } from '../../../server/features/accounts/demoPeople'
import { addOrder, type StoredOrder } from '../../../server/features/orders/orders'
import { openMarketplace } from '../landmarks'
import type { Measure } from '../measure'

const myHub = 'button:has-text("My Hub")'
const firstRow = '[aria-label*=", VO-"] img'

/** Opens "Orders & Listings" for somebody with 10 purchases, and for somebody with 300. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  const demo = site.db.all<StoredOrder>('SELECT * FROM orders')

  async function callsWith(count: number, name: Neighbour) {
    const session = site.signIn(name)
    for (let copy = 0; copy < count; copy++) {
      // Goes round the demo's orders: with 8 of them, the ninth copy repeats the first. There has
      // to be at least one.
      const { product_id, order_type, order_status, pay_amount } = demo[copy % demo.length]!
      addOrder(site.db, { buyer_id: session.user_id, product_id, order_type, order_status, pay_amount })
    }
    const person = await site.userRecordOf(name)

    return bench.onPhone(site, { person }, async (phone) => {
      await openMarketplace(phone)
      // Lets the marketplace settle, so that its own start adds little to the count.
      await phone.page.waitForTimeout(3000)
      return phone.countCalls(() => phone.tap(myHub, firstRow))
    })
  }

  const few = await callsWith(10, 'ben')
  const many = await callsWith(300, 'ingrid')
  const against = { name: 'with 10', value: few }
  return [{ name: 'functions called to open 300 purchases', value: many, unit: '', against, atMost: 1.5 }]
}
