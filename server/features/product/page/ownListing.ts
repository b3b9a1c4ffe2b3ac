/*
 * Lets sellers change the status of their own listings, say why one was sold, and delete one. A
 * status change is checked against the present status and stock, then restocks the listing if it
 * is for sale again, and writes the new status last. Combinations live as JSON in the product row,
 * so they are parsed, changed in memory and written back whole.
 */
import { productApi } from '@/core/api/endpoints'
import { mayBecome, ownerActions } from '@/features/product/rules/ownerActions'
import { productSetStatus } from '@/features/product/rules/productStatus'
import { longestSoldReason, otherSoldReason, soldReasons } from '@/features/product/rules/reasons'
import { isSold, stockLeft } from '@/features/product/rules/stock'
import { findVariant, valuesOf } from '@/features/product/rules/variants'
import type { ProductVariant } from '@/features/product/types'
import { parseJSONList } from '@/toolkit/rules/json'
import { amountText } from '../../../api/amountText'
import { done, refuse } from '../../../api/answers'
import { owner, signedIn, type SignedInContext } from '../../../api/endpoints'
import type { Values } from '../../../api/field'
import { cents, choice, id, json, list, record, text, unread, whole } from '../../../api/fields'
import { timestamp, type Database } from '../../../storage/database'
import { ownItem, visibleItem } from '../../content/ownItem'
import { forgetAttempts } from '../../payments/paying'
import { visibleProduct } from '../productRecord'
import { lowestCents, type StoredProduct } from '../products'

const { Sold, MarkedPending, MarkedAvailable, MarkedSold } = productSetStatus

const stock = whole(0, 1_000_000)

const variantFields = list(record({ title: text(100), value: text(100) }), 2)
const restocked = record({ varient_id: id.optional, fields: variantFields.or([]), price: cents, quantity: stock })

/**
 * A request without a quantity asks for one piece, and one without update_variants changes no
 * combinations.
 */
const statusChange = {
  product_id: id,
  product_status: choice(Sold, MarkedPending, MarkedAvailable, MarkedSold),
  quantity: stock.or(1),
  update_variants: json(list(restocked, 500)).or([]),
  ...unread('variant'),
}

const soldReason = {
  product_id: id,
  mark_sold_reason: choice(...soldReasons.map(({ value }) => value)),
  other_reason: text(longestSoldReason).or(''),
}

type StatusChange = Values<typeof statusChange>

const sellerOf = (context: SignedInContext<{ product_id: typeof id }>) =>
  visibleItem(context, 'product', context.fields.product_id)?.owner

const notNow = () => refuse('This can’t be done with the listing as it is now.')

const variantsOf = ({ new_variants }: StoredProduct) => parseJSONList<ProductVariant>(new_variants)

/**
 * The row holds its combinations as text, so they are parsed before stockLeft counts.
 */
const isEmpty = (product: StoredProduct) => stockLeft({ ...product, variants: variantsOf(product) }) === 0

/** Adds a combination of values that the listing has already. Anything else takes an edit. */
function addCombination(db: Database, variants: ProductVariant[], values: string[]) {
  const [first] = variants
  const isKnown = (value: string, place: number) => variants.some((one) => valuesOf(one)[place] === value)
  // With S/Red and M/Blue in the listing, S/Blue passes because each value is known in its place,
  // but S/Green doesn't. A listing without combinations has no first one to compare with, so
  // nothing can be added to it.
  if (first?.fields.length !== values.length || !values.every(isKnown)) return undefined
  const fields = first.fields.map(({ title }, place) => ({ title, value: values[place] ?? '' }))
  // The copy still has the first one's price and stock, which restockVariants overwrites at once.
  // Being pushed into the caller's array, it can be found by later updates of the same request.
  const added = { ...first, varient_id: db.newId(), fields }
  variants.push(added)
  return added
}

/** Gives some of a listing's own combinations a new price and stock. */
function restockVariants(db: Database, product: StoredProduct, updates: StatusChange['update_variants']) {
  // Changes stay in this parsed copy until the update at the end, so a refusal halfway leaves the
  // stored combinations as they were.
  const variants = variantsOf(product)
  for (const { varient_id, fields, price, quantity } of updates) {
    const values = fields.map(({ value }) => value)
    // An id decides alone: if it is unknown, the values aren't tried. Without an id the values are
    // looked up, and a combination that is missing may be added.
    const variant = varient_id
      ? variants.find((one) => one.varient_id === varient_id)
      : (findVariant(variants, values) ?? addCombination(db, variants, values))
    if (!variant) throw refuse('This variant belongs to another listing.')
    if (!price) throw refuse('Enter a valid price.')
    Object.assign(variant, { price: amountText(price), quantity: String(quantity) })
  }
  // The lowest price is derived from the combinations, so both columns change in one statement.
  db.run(
    'UPDATE product SET new_variants = ?, lowest_cents = ? WHERE product_id = ?',
    JSON.stringify(variants),
    lowestCents(variants),
    product.product_id,
  )
}

/** The stock of a listing that is for sale again. One that was only marked pending keeps what it has. */
function restock(db: Database, product: StoredProduct, { quantity, update_variants }: StatusChange) {
  // Updates sent for a listing without combinations also go this way, and are refused there.
  if (product.new_variants || update_variants.length) return restockVariants(db, product, update_variants)
  // Pending with 3 left stays at 3. Pending with none left, or marked sold with 3, takes the
  // quantity of the request.
  if (product.product_status === MarkedPending && !isEmpty(product)) return
  db.run('UPDATE product SET quantity = ? WHERE product_id = ?', String(quantity), product.product_id)
}

function changeStatus(db: Database, product: StoredProduct, change: StatusChange) {
  const status = change.product_status
  // Sold needs an empty stock as well as an allowed step. MarkedSold has no such condition and may
  // leave stock behind.
  if (!mayBecome(product.product_status, status) || (status === Sold && !isEmpty(product))) throw notNow()
  // Restocking may refuse, so it comes before the status is written; otherwise a refused request
  // could leave the new status behind.
  if (status === MarkedAvailable) restock(db, product, change)
  db.run('UPDATE product SET product_status = ? WHERE product_id = ?', status, product.product_id)
}

export const ownListingEndpoints = [
  owner(productApi.UPDATE_PRODUCT_STATUS, statusChange, sellerOf, ({ db, fields, user }) => {
    const before = visibleProduct(db, fields.product_id, user.user_id)
    // The same request again, after a lost answer, changes nothing and is told so.
    if (before.product_status !== fields.product_status) changeStatus(db, before, fields)
  }),

  owner(productApi.MARK_STATUS, soldReason, sellerOf, ({ db, fields, user }) => {
    if (!isSold(visibleProduct(db, fields.product_id, user.user_id))) throw notNow()
    // The free text is kept only with the reason that asks for it, and emptied for the others.
    const other_reason = fields.mark_sold_reason === otherSoldReason ? fields.other_reason : ''
    db.insert('product_sold_reason', { ...fields, other_reason, created_at: timestamp() })
  }),

  signedIn(productApi.DELETE_PRODUCT, { product_id: id }, (context) => {
    const { db, fields, user } = context
    const deleted = done('Listing deleted successfully.')
    // Whoever missed the answer asks again.
    const ofOwn = 'SELECT 1 FROM product WHERE product_id = ? AND user_id = ? AND deleted_at IS NOT NULL'
    // This has to come before the checks below, which are meant for a listing that still stands. A
    // repeated request ends here with the same answer as the first.
    if (db.get(ofOwn, fields.product_id, user.user_id)) return deleted

    const { id: product_id } = ownItem(context, 'product', fields.product_id)
    const { product_status } = visibleProduct(db, product_id, user.user_id)
    if (!ownerActions(product_status).includes('Delete Listing')) throw notNow()
    // The row is only marked, so whatever refers to it still finds it.
    db.run('UPDATE product SET deleted_at = ? WHERE product_id = ?', new Date(), product_id)
    forgetAttempts(db, product_id)
    return deleted
  }),
]
