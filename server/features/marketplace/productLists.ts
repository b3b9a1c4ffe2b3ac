/*
 * Answers the product list, the keyword search and the suggestions for a keyword. Both lists run
 * through listProducts: the fields of the request become pieces of SQL with their bound values,
 * allOf joins them with the rule of who can see a product, and pageOf fetches one page. productRow
 * then turns the rows into what the app receives, and placements go along with them. The
 * suggestions use none of the filters and select only names.
 */
import { productApi } from '@/core/api/endpoints'
import type { SearchSuggestion } from '@/features/header/types'
import { ProductHomeListFilterIDS } from '@/features/marketplace/rules/sorting'
import { answer } from '../../api/answers'
import { anyone, type Context } from '../../api/endpoints'
import type { Values } from '../../api/field'
import { cents, choice, decimal, flag, id, page, text, unread } from '../../api/fields'
import { zipsWithin } from '../../maps/zipsWithin'
import { allOf, type Condition } from '../../storage/conditions'
import type { Database } from '../../storage/database'
import { holdsWords, wordsOf } from '../../storage/searchWords'
import { boostedFirst } from '../boost/boostedFirst'
import { visibleTo } from '../content/canSee'
import { vendorRecords } from '../delivery/vendors'
import { isLocallyMade } from '../product/categoryTree'
import { productRow, type StoredProduct } from '../product/products'
import { placementsFor } from './ads'

const { PriceLowToHigh, PriceHighToLow, LocallyMade } = ProductHomeListFilterIDS
/**
 * product_id settles the order of products with the same time. Without it, a row could turn up on
 * two pages or on none.
 */
const newest = 'created_at DESC, product_id'

/** Other orders that a list can be asked for, by the id that the app sends. */
const orders = new Map<string | undefined, string>([
  [PriceLowToHigh, 'lowest_cents, product_id'],
  [PriceHighToLow, 'lowest_cents DESC, product_id'],
])

const milesPerKilometer = 0.621371

const query = {
  page,
  filter: choice(...Object.values(ProductHomeListFilterIDS)).optional,
  category_id: id.optional,
  product_condition: id.optional,
  min_price: cents.optional,
  max_price: cents.optional,
  zipcode: text(10).optional,
  radius: decimal(0, 25_000).or(0),
  unit: choice('miles', 'km').or('miles'),
  shipping: flag,
  dropoff: flag,
  local: flag,
}

const keyword = text(200).or('')

type Fields = Values<typeof query>

/** Only what lies within the chosen distance; no condition without a known place. */
function isNear({ zipcode, radius, unit }: Fields): Condition | undefined {
  // zipsWithin gets miles: a radius of 10 km becomes 6.21371.
  const distance = radius * (unit === 'km' ? milesPerKilometer : 1)
  const zips = zipcode && distance > 0 ? zipsWithin(zipcode, distance) : undefined
  // The zip codes are bound as one JSON text, so their number can't run into SQLite's limit on
  // bound values.
  return zips && ['zipcode IN (SELECT value FROM json_each(?))', JSON.stringify(zips)]
}

/** The four tabs: what is mailed can be bought from anywhere, all else has to be near. */
function isOfTab(fields: Fields): Condition[] {
  const near = isNear(fields)
  const nearOnly = near ? [near] : []
  // The order of these checks decides when several flags are set: shipping goes before dropoff,
  // and dropoff before local.
  if (fields.shipping) return [["ship_nationwise = '1'"]]
  if (fields.dropoff) return [["vendor_ids <> '[]'"], ...nearOnly]
  if (fields.local || !near) return nearOnly
  const [sql, ...values] = near
  return [[`(ship_nationwise = '1' OR ${sql})`, ...values]]
}

function isAsked(fields: Fields): Condition[] {
  const { category_id, product_condition, min_price, max_price, filter } = fields
  const asked: Condition[] = []
  // Either the filter or the category of that kind asks for locally made things. They lie in many
  // categories, so the id of that category is not compared with category_id below.
  const wantsLocal = filter === LocallyMade || (category_id && isLocallyMade(category_id))
  if (wantsLocal) asked.push(["locally_made = '1'"])
  if (category_id && !isLocallyMade(category_id)) asked.push(['category_id = ?', category_id])
  if (product_condition) asked.push(['pro_condition_id = ?', product_condition])
  // A minimum of 0 adds no condition, but a maximum of 0 does: it asks for what costs nothing.
  if (min_price) asked.push(['lowest_cents >= ?', min_price])
  if (max_price !== undefined) asked.push(['lowest_cents <= ?', max_price])
  return asked
}

const pageSize = 50

/** Boosts count in the usual order only: whoever sorts by price wants just that. */
function pageOf(db: Database, where: Condition, order: string | undefined, offset: number) {
  if (!order) return boostedFirst<StoredProduct>(db, 'product', { where, order: newest, limit: pageSize, offset })
  // An ORDER BY can't be bound as a value, so order has to come from the fixed map above and never
  // from the text of a request.
  const [sql, ...values] = where
  return db.all<StoredProduct>(
    `SELECT * FROM product WHERE ${sql} ORDER BY ${order} LIMIT ${pageSize} OFFSET ?`,
    ...values,
    offset,
  )
}

function listProducts({ db, fields, user }: Context<typeof query>, more: Condition[] = []) {
  const { page } = fields
  const where = allOf(...isOfTab(fields), ...isAsked(fields), ...more, visibleTo('product', user?.user_id))
  // Page 3 starts at offset 100. A filter that is not in the map, such as LocallyMade, gives no
  // order, so the usual one with boosts applies.
  const found = pageOf(db, where, orders.get(fields.filter), (page - 1) * pageSize)
  if (!found.length) return answer([], { message: 'Product list Not Found' })
  // Read once for the page and shared by its rows.
  const vendors = vendorRecords(db)
  return answer(
    found.map((product) => productRow(product, vendors)),
    placementsFor(db, 'marketplace', page, found.length),
  )
}

/**
 * The plain list accepts a keyword but declares it unread, so only the search is narrowed by it.
 */
export const productListEndpoints = [
  anyone(productApi.PRODUCT_LIST, { ...query, ...unread('keyword', 'app_version', 'all') }, (context) =>
    listProducts(context),
  ),

  anyone(productApi.SEARCH_PRODUCT, { ...query, keyword, ...unread('device_id', 'all') }, (context) =>
    listProducts(context, holdsWords(context.fields.keyword)),
  ),

  anyone(productApi.PRODUCT_SEARCH_AUTOCOMPLETE, { keyword }, ({ db, fields, user }) => {
    const words = wordsOf(fields.keyword)
    // A keyword without words suggests nothing, while an empty search lists everything.
    if (!words.length) return []
    // The words have to follow each other here: "lamp two" looks for " lamp two" as one piece,
    // while the search looks for each word by itself.
    const text = ` ${words.join(' ')}`
    // The bound values follow the order of the question marks: those of the conditions first, then
    // the text once more for the ORDER BY.
    const [where, ...values] = allOf(['instr(search_text, ?) > 0', text], visibleTo('product', user?.user_id))
    // The nearer to the beginning of a name, the better.
    return db.all<SearchSuggestion>(
      `SELECT name FROM product WHERE ${where}
       GROUP BY name ORDER BY min(instr(search_text, ?)), name LIMIT 10`,
      ...values,
      text,
    )
  }),
]
