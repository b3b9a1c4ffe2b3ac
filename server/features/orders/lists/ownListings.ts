/*
 * Answers with the signed-in user's listings that are not deleted, newest first, narrowed to one
 * status if the request names one. A single query fetches the listings with their view counts, and
 * each row is then widened with the fields that only this list needs. The vendors are read once
 * per request and shared by all rows.
 */
import { productApi } from '@/core/api/endpoints'
import { productSetStatus } from '@/features/product/rules/productStatus'
import { signedIn } from '../../../api/endpoints'
import { choice } from '../../../api/fields'
import { scheduleOf } from '../../content/schedule'
import { vendorRecords } from '../../delivery/vendors'
import { attemptOf } from '../../payments/paying'
import { categories } from '../../product/categoryTree'
import { productRow, type StoredProduct } from '../../product/products'

/**
 * Built once when the module loads, so that a listing finds its category's extras by id. A
 * category that is not in the map gets an empty list below.
 */
const extrasOf = new Map(categories.map(({ record }) => [record.category_id, record.extra_attibute]))

const filtered = { status: choice(...Object.values(productSetStatus)).optional }

export const ownListingsEndpoint = signedIn(productApi.USER_SELL_PRODUCTS, filtered, ({ db, fields, user }) => {
  // Without a status in the request, `coalesce` falls back to the row's own `product_status`, and
  // the comparison then holds for any row that has one.
  const listings = db.all<StoredProduct & { views: number }>(
    `SELECT *, (SELECT count(*) FROM product_view WHERE product_view.product_id = product.product_id) AS views
     FROM product WHERE user_id = ? AND deleted_at IS NULL AND product_status = coalesce(?, product_status)
     ORDER BY created_at DESC, rowid DESC`,
    user.user_id,
    fields.status,
  )
  const vendors = vendorRecords(db)
  return listings.map((listing) => ({
    ...productRow(listing, vendors),
    attempt_id: attemptOf(db, user.user_id, listing.product_id, productApi.ADD_PRODUCT),
    create_at: listing.created_at,
    view_log: String(listing.views),
    is_schedule: scheduleOf(listing).is_schedule,
    vicinora_d_to_d: listing.vicinora_d_to_d,
    category_extra_attribute: extrasOf.get(listing.category_id) ?? [],
  }))
})
