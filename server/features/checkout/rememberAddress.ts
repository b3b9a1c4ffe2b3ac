import type { PurchaseContext } from './purchaseShape'
import type { Terms } from './terms'

export const noAddress = { shipping_name: '', shipping_address1: '', shipping_address2: '', shipping_zipcode: '' }

/** Keeps a parcel's address on the buyer's profile, or forgets the one that is there. */
export function rememberAddress({ db, fields, user: { user_id } }: PurchaseContext, { shipping }: Terms) {
  const { remember_shipping_details } = fields
  if (!shipping || !remember_shipping_details) return
  const address = remember_shipping_details === '1' ? shipping : noAddress
  db.update('user', { user_id }, { remember_shipping_details, ...address })
}
