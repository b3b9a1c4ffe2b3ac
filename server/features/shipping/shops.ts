/*
 * Finds the shops that deliver to a zip code, and answers requests for one shop or for such a
 * search. Both endpoints read the vendor records, and the order by distance from `shopsServing`
 * carries over into the answer. A search without a result is refused, not answered with an empty
 * list.
 */
import { locationApi, OrdersApi } from '@/core/api/endpoints'
import { refuse } from '../../api/answers'
import { noLongerExists, signedIn } from '../../api/endpoints'
import { choice, commaList, id } from '../../api/fields'
import { milesBetween } from '../../maps/zipcodes'
import type { Database } from '../../storage/database'
import { zipcode } from '../accounts/locations'
import { vendorRecords } from '../delivery/vendors'

/** How many miles a shop goes, by its `delivery_allowed`. */
const reach: Record<string, number> = { 1: 5, 2: 25 }

/** Those of these shops that deliver to a zip code, nearest first. A truck may come from any shop that has one. */
export function shopsServing(db: Database, zip: string, among: readonly string[] | 'truck') {
  // An unknown zip code counts as infinitely far, and a shop without a known reach gets -1, which
  // no distance can meet. Both drop out before the sort.
  return [...vendorRecords(db).values()]
    .filter((shop) => (among === 'truck' ? shop.delivery_allowed === '2' : among.includes(shop.vendor_id)))
    .map((shop) => ({ shop, miles: milesBetween(shop.zipcode, zip) ?? Infinity }))
    .filter(({ shop, miles }) => miles <= (reach[shop.delivery_allowed] ?? -1))
    .sort((a, b) => a.miles - b.miles)
    .map(({ shop }) => shop)
}

export const notServed = () => refuse('Delivery not available for selected location.')

export const shopEndpoints = [
  signedIn(locationApi.GET_VENDOR_DETAILS, { vendor_id: id }, ({ db, fields }) => {
    const shop = vendorRecords(db).get(fields.vendor_id)
    if (!shop) throw noLongerExists()
    return shop
  }),

  signedIn(
    OrdersApi.VALIDATE_ZIPCODE,
    { zipcode, vendor_id: commaList(id, 100), multiple: choice('1', '2').optional },
    ({ db, fields }) => {
      // For a truck, the `vendor_id` field is ignored, and the answer holds whole records instead
      // of ids.
      const isTruck = fields.multiple === '2'
      const shops = shopsServing(db, fields.zipcode, isTruck ? 'truck' : fields.vendor_id)
      if (!shops.length) throw notServed()
      return isTruck ? shops : { vendor_id: shops.map(({ vendor_id }) => vendor_id) }
    },
  ),
]
