/*
 * Turns the shelves of demo listings into products in the database. The shelves are flattened
 * once, when the module loads, and that one list feeds both the planting and the exported ids, so
 * position in the list decides a product's id. Later seeds can therefore refer to a product by its
 * photo name. People and vendors have to be planted first.
 */
import { productSetStatus } from '@/features/product/rules/productStatus'
import { productPhotos } from '../../../photos'
import type { Seed } from '../../../storage/seed'
import { ago, hour } from '../../../time'
import { demoPeople, people } from '../../accounts/demoPeople'
import { demoVendors, vendors } from '../../delivery/demoVendors'
import { categories, conditions } from '../categoryTree'
import { insertProduct } from '../products'
import { shelves, type Listing } from './demoListings'
import { stockedIn, type Combination } from './stockedIn'

/**
 * Ids count up from here by position: the first listing gets 1001, the third 1003.
 * demoTheosListings uses 1401 to 1404, so this list has room for 400 listings before the ids meet.
 */
const firstId = 1001

/** A demo listing goes by the name of its photo. */
export type Thing = keyof typeof productPhotos

/**
 * Stops the seeding on an unknown category or subcategory name, so a typo cannot end up as a
 * product without a category. A category given alone is fine and yields an empty sub_category_id.
 */
export function categoryIds([name, subName]: [string, string?]) {
  const category = categories.find(({ record }) => record.name === name)
  const sub = category?.subCategories.find((candidate) => candidate.name === subName)
  if (!category || (subName && !sub)) throw new Error(`There is no category ${name}, ${subName}.`)
  return { category_id: category.record.category_id, sub_category_id: sub?.id ?? '' }
}

/**
 * Unlike categoryIds, this does not throw: an unknown name gives undefined.
 */
export const conditionId = (name: string) =>
  conditions.find(({ condition_name }) => condition_name === name)?.pro_condition_id

/**
 * Each variant value becomes a combination of its own, with its price from `prices` if one is set
 * there and the listing's price otherwise. A listing without variants passes an empty title and no
 * combinations.
 */
function variantsOf(product_id: string, [price, , , more = {}]: Listing) {
  const [title, stock] = more.variants ?? ['', {}]
  const combinations = Object.entries(stock).map(([value, quantity]): Combination => [
    [value],
    more.prices?.[value] ?? price,
    quantity,
  ])
  return stockedIn(product_id, [title], combinations).new_variants
}

const { Approved, MarkedSold } = productSetStatus

/**
 * The order is shelf by shelf and, within a shelf, that of productPhotos. Adding a thing in the
 * middle shifts the ids of all that follow. Photos that a shelf doesn't list are dropped by the
 * empty array.
 */
const listings = shelves.flatMap((shelf) =>
  Object.entries(productPhotos).flatMap(([key, photo]) => {
    const listing = shelf.things[key as Thing]
    return listing ? [{ ...shelf, thing: key as Thing, photo, listing }] : []
  }),
)

/** The listings of this seed, for the seeds that come after it. */
export const demoThings = listings.map(({ thing, seller, listing: [, , , more] }, index) => ({
  thing,
  seller: more?.seller ?? seller,
  product_id: String(firstId + index),
}))

/** The product_id of a demo listing. */
export const idOfThing = (name: Thing) => demoThings.find(({ thing }) => thing === name)!.product_id

export const demoProducts: Seed = {
  name: 'products',
  after: [demoPeople, demoVendors],
  plant(db) {
    listings.forEach(({ seller, category, ships, dropoff, made, photo, listing }, index) => {
      const [price, condition, description, more = {}] = listing
      // A listing's own seller goes before the shelf's, the same choice as in demoThings, so both
      // name the same person.
      const { user_id, zipcode } = people[more.seller ?? seller]
      const product_id = String(firstId + index)
      // Steps of 61 mix the shelves, so that the newest things are of all kinds.
      const hoursAgo = 1 + ((index * 61) % listings.length) * 9
      // A sold listing gets quantity 0 whatever its own quantity says, and one that gives none has
      // 1. Offers start at a price of 20, with a minimum of 70 percent: 20 gives '14.00', while 19
      // gives an empty string.
      insertProduct(db, {
        product_id,
        user_id,
        name: photo.title,
        description,
        price: price.toFixed(2),
        quantity: String(more.sold ? 0 : (more.quantity ?? 1)),
        product_status: more.sold ? MarkedSold : Approved,
        ...categoryIds(category),
        pro_condition_id: conditionId(condition),
        media: photo.files,
        new_variants: variantsOf(product_id, listing),
        ship_nationwise: ships ? '1' : '0',
        vendor_ids: dropoff ? vendors.map(({ vendor_id }) => vendor_id) : [],
        locally_made: made ? '1' : '0',
        min_offer_amount: price >= 20 ? (price * 0.7).toFixed(2) : '',
        zipcode,
        created_at: ago(hoursAgo * hour),
      })
    })
  },
}
