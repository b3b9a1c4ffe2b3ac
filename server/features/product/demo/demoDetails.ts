/*
 * Completes the demo products with attributes, variants and ways of delivery once they exist. For
 * each product it combines what follows from its category and seller with the special cases in
 * `particular`, where the special cases have the last word. It must run after `demoProducts`,
 * since it updates rows and inserts none.
 */
import type { Seed } from '../../../storage/seed'
import { findProduct, updateProduct, type Product } from '../products'
import { attributeValues } from './attributeValues'
import { demoProducts, demoThings, type Thing } from './demoProducts'
import { doorOf, parcelFrom } from './sellersHomes'
import { byCombination, stockedIn } from './stockedIn'

/** One listing for each format of variants and each way of delivery that the others don't have. */
const particular: Partial<Record<Thing, (product_id: string) => Partial<Product>>> = {
  'cotton-shirt': (id) =>
    stockedIn(
      id,
      ['Size', 'Print'],
      [
        [['S', 'Plain'], 10, 3],
        [['M', 'Plain'], 9, 5],
        [['M', 'Fern'], 12.5, 2],
        [['L', 'Plain'], 9, 2],
        [['L', 'Fern'], 12.5, 0],
        [['XL', 'Plain'], 11, 4],
      ],
    ),
  'leather-gloves': (id) => stockedIn(id, ['Size', 'Lining'], [[['8', 'Wool'], 14, 2]]),
  'striped-socks': () => ({
    phase: '1.4',
    shipping: '3.50',
    old_variants: [{ title: 'Size', values: ['s', 'm', 'l'] }],
  }),
  'novel-stack': () => ({ phase: '1.5', shipping: '4.50' }),
  'wool-scarf': () => ({ shipping_free: '1' }),
  'single-bed': () => ({ truck_delivery: '1', delivery_price: '45.00' }),
  'tool-box': () => ({ vicinora_d_to_d: '2', car_delivery_price: '12.00', ...doorOf('henry') }),
  'sofa-and-lamp': () => ({
    vicinora_d_to_d: '1',
    ...doorOf('marta'),
    d2d_apartment_no: '2B',
    d2d_description: 'Second floor, wide stairs. The feet come off.',
    d2d_preferred_timing: '2',
  }),
}

/** What a product's page tells beyond its tile: attributes, variants, and how it gets to the buyer. */
export const demoDetails: Seed = {
  name: 'product details',
  after: [demoProducts],
  plant(db) {
    for (const { thing, seller, product_id } of demoThings) {
      // It has gone with its seller's account.
      const product = findProduct(db, product_id)
      if (!product) continue
      // Most things have no entry, which leaves `own` undefined. Spreading that below adds
      // nothing.
      const own = particular[thing]?.(product_id)
      // A parcel carrier is for things sent by mail that have neither a shipping price of their
      // own nor free shipping. So the novels at 4.50 and the free scarf get none.
      const hasCarrier = product.ship_nationwise === '1' && !own?.shipping && !own?.shipping_free
      // Later entries win. `byCombination` applies to products that already have variants, and
      // `own` comes last so that the shirt's combinations of size and print replace what was
      // there.
      updateProduct(db, product, {
        sub_attribute: attributeValues(thing, product.category_id),
        carrier: hasCarrier ? parcelFrom(seller) : undefined,
        ...(product.new_variants.length > 0 && byCombination),
        ...own,
      })
    }
  },
}
