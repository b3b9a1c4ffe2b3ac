/*
 * Keeps the product table and answers lists, searches, suggestions, conditions and single
 * products. insertProduct works out lowest_cents and search_text; the queries filter, sort and
 * search by these columns, and productRow turns a stored row into what the app receives. For a
 * list, small functions turn the request's fields into Conditions, which listProducts joins with
 * AND. Texts go through wordsOf both when saved and when searched, so after a change to it the
 * stored search_text has to be worked out again.
 */
import { productApi } from '@/core/api/endpoints'
import type { SearchSuggestion } from '@/features/marketplace/types'
import type { ProductRow, ProductVariant } from '@/features/product/types'
import { constTypes } from '@/toolkit/rules/vocabulary'
import { answer, anyone, endpoints, type Context, refuse } from '../../api/endpoints'
import { uploadAddress } from '../../http/files'
import { zipsWithin } from '../../maps/zipsWithin'
import type { Database, Value } from '../../storage/database'
import { vendorRecords } from '../delivery/vendors'
import { placementsFor } from './ads'
import { categoryName, conditions, isLocallyMade } from './categoryTree'

/**
 * IF NOT EXISTS leaves a table that is already there as it is, so a column added here doesn't
 * reach an existing database. Whoever updates a price, versions, name, tags or category also has
 * to renew lowest_cents and search_text, because the database doesn't do it. The first three
 * indexes end in product_id, like the orders of the lists.
 */
export const schema = `
  CREATE TABLE IF NOT EXISTS product (
    product_id TEXT PRIMARY KEY,
    user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
    name TEXT NOT NULL,
    description TEXT NOT NULL DEFAULT '',
    tags TEXT NOT NULL DEFAULT '',
    price TEXT NOT NULL,
    quantity TEXT NOT NULL DEFAULT '1',
    product_status TEXT NOT NULL,
    category_id TEXT NOT NULL,
    sub_category_id TEXT NOT NULL DEFAULT '',
    child_category_id TEXT NOT NULL DEFAULT '',
    pro_condition_id TEXT NOT NULL DEFAULT '',
    media TEXT NOT NULL DEFAULT '[]',
    video_thumbs TEXT NOT NULL DEFAULT '[]',
    new_variants TEXT NOT NULL DEFAULT '',
    ship_nationwise TEXT NOT NULL DEFAULT '0',
    vendor_ids TEXT NOT NULL DEFAULT '[]',
    locally_made TEXT NOT NULL DEFAULT '0',
    min_offer_amount TEXT NOT NULL DEFAULT '',
    zipcode TEXT NOT NULL,
    phase TEXT NOT NULL DEFAULT '3.0',
    created_at TEXT NOT NULL,
    /* Worked out when the product is saved, for the lists. */
    lowest_cents INTEGER NOT NULL,
    search_text TEXT NOT NULL
  );
  CREATE INDEX IF NOT EXISTS product_newest ON product (created_at DESC, product_id);
  CREATE INDEX IF NOT EXISTS product_cheapest ON product (lowest_cents, product_id);
  CREATE INDEX IF NOT EXISTS product_newest_of_category ON product (category_id, created_at DESC, product_id);
  CREATE INDEX IF NOT EXISTS product_of_seller ON product (user_id, created_at DESC);
`

export interface Product {
  product_id: string
  user_id: string
  name: string
  description: string
  /** Joined by commas. */
  tags: string
  price: string
  quantity: string
  product_status: string
  category_id: string
  sub_category_id: string
  child_category_id: string
  pro_condition_id: string
  /** Names of the pictures and videos in the uploads, the first one is shown in lists. */
  media: string[]
  video_thumbs: string[]
  /**
   * When there are any, their prices decide lowest_cents and the price above is left out of it.
   */
  new_variants: ProductVariant[]
  ship_nationwise: string
  /** Where it can be picked up. */
  vendor_ids: string[]
  locally_made: string
  /** Empty when the seller takes no offers. */
  min_offer_amount: string
  zipcode: string
  phase: string
  created_at: string
}

/** Lists are kept as their JSON text; no variants as an empty one. */
interface StoredProduct extends Omit<Product, 'media' | 'video_thumbs' | 'new_variants' | 'vendor_ids'> {
  media: string
  video_thumbs: string
  /**
   * Can be empty, so it can't go through JSON.parse without a check.
   */
  new_variants: string
  vendor_ids: string
}

/** The words of a text as they are searched: without case, accents and marks. */
const wordsOf = (text: string) =>
  text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\p{M}'’]/gu, '')
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean)

/**
 * Rounding is needed because 19.99 * 100 gives 1998.9999999999998, which has to become 1999. An
 * empty text gives 0, and a text that is no number gives NaN.
 */
const cents = (amount: string) => Math.round(Number(amount) * 100)

/** Adds a product, with what the lists sort and search by. */
export function insertProduct(
  db: Database,
  product: Partial<Product> & Pick<Product, 'product_id' | 'name' | 'price'>,
) {
  // The four lists are taken out because they are stored as text; the other fields go into the row
  // as they are.
  const { media = [], video_thumbs = [], new_variants = [], vendor_ids = [], ...fields } = product
  const { name, tags = '', category_id, sub_category_id, child_category_id } = product
  // Names of categories are searched too. As words, "Café O'Neill_s" becomes cafe, oneill and s:
  // accents and apostrophes vanish, other marks split.
  const words = [name, tags, ...[category_id, sub_category_id, child_category_id].map(categoryName)]
  // Versions at 77.50 and 61.25 give a lowest_cents of 6125, whatever the product's own price is.
  db.insert('product', {
    ...fields,
    media: JSON.stringify(media),
    video_thumbs: JSON.stringify(video_thumbs),
    new_variants: new_variants.length ? JSON.stringify(new_variants) : '',
    vendor_ids: JSON.stringify(vendor_ids),
    lowest_cents: Math.min(...(new_variants.length ? new_variants : [product]).map(({ price }) => cents(price))),
    // Each word follows a blank, so that a search can ask for its beginning.
    search_text: ` ${wordsOf(words.join(' ')).join(' ')}`,
  })
}

type Vendors = ReturnType<typeof vendorRecords>

/**
 * Expects valid JSON in the three columns it parses, at least "[]", since JSON.parse throws on an
 * empty text.
 */
function productRow(product: StoredProduct, vendors: Vendors): ProductRow {
  const media = (JSON.parse(product.media) as string[]).map(uploadAddress)
  const thumbs = (JSON.parse(product.video_thumbs) as string[]).map((name) => ({ video_thumb: uploadAddress(name) }))
  // Ids without a vendor record drop out. If none is left, the product is answered with dropoff
  // "0".
  const points = (JSON.parse(product.vendor_ids) as string[]).map((id) => vendors.get(id)).filter(Boolean)
  const { new_variants, category_id, sub_category_id, child_category_id } = product
  // The first of the media serves as the image. An empty new_variants makes variants_type empty
  // too, because && hands on the empty text.
  return {
    product_id: product.product_id,
    user_id: product.user_id,
    name: product.name,
    price: product.price,
    quantity: product.quantity,
    product_status: product.product_status,
    category_id,
    category_name: categoryName(category_id),
    sub_category_id,
    sub_category_name: categoryName(sub_category_id),
    child_category_id,
    child_category_name: categoryName(child_category_id),
    image: media[0] ?? '',
    path_images: media,
    video_thumb: thumbs.length ? JSON.stringify(thumbs) : '',
    shipping: product.ship_nationwise,
    shipping_icon: '',
    dropoff: points.length ? '1' : '0',
    dropoff_location: points.length ? JSON.stringify(points) : '',
    vicinora_icon: '',
    variants: new_variants,
    new_variants,
    variants_type: new_variants && 'new',
    zipcode: product.zipcode,
  }
}

/** A piece of SQL with the values that are bound in it. */
type Condition = [sql: string, ...values: Value[]]

const { Pending, Reject } = constTypes.productSetStatus
/**
 * Written into the SQL as constants, so it takes no bound values and can stand anywhere in a
 * query.
 */
const isShown = `product_status NOT IN ('${Pending}', '${Reject}')`

const { PriceLowToHigh, PriceHighToLow, LocallyMade } = constTypes.ProductHomeListFilterIDS
const newest = 'created_at DESC, product_id'

/** Other orders that a list can be asked for, by the id that the app sends. */
const orders = new Map<string | undefined, string>([
  [PriceLowToHigh, 'lowest_cents, product_id'],
  [PriceHighToLow, 'lowest_cents DESC, product_id'],
])

const milesPerKilometer = 0.621371

/**
 * Values are used as they were sent, as text, so the functions below convert them and deal with
 * what is missing or no number.
 */
type Fields = Context['fields']

/** Only what lies within the chosen distance; no condition without a known place. */
function isNear({ zipcode, radius, unit }: Fields): Condition | undefined {
  // A missing radius, or one that is no number, gives NaN. NaN > 0 is false, so there is no
  // condition on the distance.
  const distance = Number(radius) * (unit === 'km' ? milesPerKilometer : 1)
  const zips = zipcode && distance > 0 ? zipsWithin(zipcode, distance) : undefined
  // An empty array still counts as true here and gives a condition that no row meets; only
  // undefined means no condition.
  return zips && ['zipcode IN (SELECT value FROM json_each(?))', JSON.stringify(zips)]
}

/** The four tabs: what is mailed can be bought from anywhere, all else has to be near. */
function isOfTab(fields: Fields): Condition[] {
  const near = isNear(fields)
  const nearOnly = near ? [near] : []
  if (fields.shipping) return [["ship_nationwise = '1'"]]
  if (fields.dropoff) return [["vendor_ids <> '[]'"], ...nearOnly]
  // Without a known place the list is empty, so the local tab then shows products from anywhere.
  if (fields.local || !near) return nearOnly
  const [sql, ...values] = near
  // The brackets keep the OR together: the conditions are joined with AND, which binds more
  // tightly.
  return [[`(ship_nationwise = '1' OR ${sql})`, ...values]]
}

function isAsked(fields: Fields): Condition[] {
  const { category_id, product_condition, min_price, max_price, filter } = fields
  const asked: Condition[] = []
  const wantsLocal = filter === LocallyMade || (category_id && isLocallyMade(category_id))
  if (wantsLocal) asked.push(["locally_made = '1'"])
  // The category for locally made things is never compared with category_id, as the flag above
  // already stands for it.
  if (category_id && !isLocallyMade(category_id)) asked.push(['category_id = ?', category_id])
  if (product_condition) asked.push(['pro_condition_id = ?', product_condition])
  // "12.50" becomes 1250, in the unit of lowest_cents. A missing maximum becomes 0 here, which is
  // why max_price itself is checked again below. NaN fails both comparisons, so a price that is no
  // number is ignored.
  const [least, most] = [cents(min_price || '0'), cents(max_price || '')]
  if (least > 0) asked.push(['lowest_cents >= ?', least])
  if (max_price && most >= 0) asked.push(['lowest_cents <= ?', most])
  return asked
}

/** Every word of the keyword begins one of the name, the tags or the categories. Without a keyword all are found. */
function holdsWords(keyword: string): Condition[] {
  if (!keyword.trim()) return []
  const words = wordsOf(keyword)
  // The blank before a word ties it to a beginning: "lam" finds "lamp", "amp" doesn't. A keyword
  // of marks only, such as "%", has no words; the condition 0 then finds nothing, where an empty
  // list would find everything.
  return words.length ? words.map((word) => ['instr(search_text, ?) > 0', ` ${word}`]) : [['0']]
}

const pageSize = 50

function listProducts({ db, fields }: Context, more: Condition[] = []) {
  // Takes whole numbers from 1 to 999999. Anything else, such as "0", "1.5" or no page at all,
  // gives page 1.
  const page = /^[1-9]\d{0,5}$/.test(fields.page ?? '') ? Number(fields.page) : 1
  // isShown is always among them, so the WHERE below is never empty. Within this function the name
  // hides the imported conditions.
  const conditions: Condition[] = [[isShown], ...isOfTab(fields), ...isAsked(fields), ...more]
  // The values are bound in the order of their conditions, with the offset last. A filter without
  // an order of its own falls back to the newest first.
  const found = db.all<StoredProduct>(
    `SELECT * FROM product WHERE ${conditions.map(([sql]) => sql).join(' AND ')}
     ORDER BY ${orders.get(fields.filter) ?? newest} LIMIT ${pageSize} OFFSET ?`,
    ...conditions.flatMap(([, ...values]) => values),
    (page - 1) * pageSize,
  )
  // A page past the end gets this message too, and no placements.
  if (!found.length) return answer([], { message: 'Product list Not Found' })
  const vendors = vendorRecords(db)
  return answer(
    found.map((product) => productRow(product, vendors)),
    placementsFor(db, 'marketplace', page),
  )
}

export const productEndpoints = endpoints({
  [productApi.PRODUCT_LIST]: anyone((context) => listProducts(context)),

  [productApi.SEARCH_PRODUCT]: anyone((context) => listProducts(context, holdsWords(context.fields.keyword ?? ''))),

  [productApi.PRODUCT_SEARCH_AUTOCOMPLETE]: anyone(({ db, fields }) => {
    const words = wordsOf(fields.keyword ?? '')
    if (!words.length) return []
    // One piece with a leading blank, so the words have to stand side by side in search_text. It
    // is bound twice: to choose the rows and to order them.
    const text = ` ${words.join(' ')}`
    // The nearer to the beginning of a name, the better.
    return db.all<SearchSuggestion>(
      `SELECT name FROM product WHERE ${isShown} AND instr(search_text, ?) > 0
       GROUP BY name ORDER BY min(instr(search_text, ?)), name LIMIT 10`,
      text,
      text,
    )
  }),

  [productApi.PRODUCT_CONDITION]: anyone(() => conditions),

  [productApi.PRODUCT_DETAIL]: anyone(({ db, fields, user }) => {
    // Sellers can open their own product even while it is pending or rejected. Without the
    // brackets, the OR would match any product of that user, whatever product_id was asked for.
    const product = db.get<StoredProduct>(
      `SELECT * FROM product WHERE product_id = ? AND (${isShown} OR user_id = ?)`,
      fields.product_id ?? '',
      user?.user_id ?? '',
    )
    // An unknown id and a hidden product get the same words, so the answer doesn't tell them
    // apart.
    if (!product) throw refuse('This listing is no longer available.')
    return productRow(product, vendorRecords(db))
  }),
})
