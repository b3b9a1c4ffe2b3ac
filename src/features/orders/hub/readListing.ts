import { listingSteps } from '@/features/marketplace/rules/listingSteps'
import { readDriver, readProduct } from '@/features/product/readProduct'
import { isSold } from '@/features/product/rules/stock'
import { parseObjectToArray } from '@/toolkit/rules/json'
import { isOn } from '@/toolkit/rules/presence'
import type { OwnListing } from './types'

/** One of the user's own listings, as a plain record. Null if it has no id. */
export function readListing(row: OwnListing) {
  const product = readProduct(row)
  if (!product) return null
  // A category that asks for nothing may come without this list.
  const mayGoDoorToDoor = parseObjectToArray(row.category_extra_attribute).some(
    ({ id }) => id === listingSteps.doorToDoor,
  )
  return {
    ...product,
    createdAt: row.create_at,
    views: row.view_log,
    isScheduled: isOn(row.is_schedule),
    hasDoorToDoorSettings: mayGoDoorToDoor || (readDriver(row) !== null && !isSold(product)),
  }
}
