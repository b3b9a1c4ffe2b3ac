import type { Database } from '../../storage/database'
import { salesTaxAt } from './salesTax'

/** A shop that keeps parcels for sellers and buyers. */
export interface Vendor {
  vendor_id: string
  first_name: string
  email: string
  phone_no: string
  address_one: string
  address_two: string
  city_name: string
  state_name: string
  country_name: string
  zipcode: string
  /** "1" when it also delivers to the door, "2" by truck. */
  delivery_allowed: string
  /** Opening hours, a line each. */
  time: string
  closed: string
  /** The largest parcel that it takes. */
  weight: string
  length: string
  width: string
  height: string
  /** Set if it is a seller's own place. */
  owner_id?: string | null
}

/** The drop-off points as product records list them, by their ids. */
export function vendorRecords(db: Database) {
  const rows = db.all<Vendor>('SELECT * FROM vendor')
  return new Map(
    rows.map((vendor) => {
      const { address_one, city_name, state_name, zipcode, time } = vendor
      const location = `${address_one}, ${city_name}, ${state_name} ${zipcode}`
      const hours = time.split('\n').map((line) => ({ time: line }))
      return [vendor.vendor_id, { ...vendor, time: hours, location, sales_tax: salesTaxAt(zipcode) }]
    }),
  )
}

/** The points that a seller can choose: all shops, and their own place but nobody else's. */
export const dropOffPointsOf = (db: Database, sellerId: string) =>
  [...vendorRecords(db).values()].filter(({ owner_id }) => !owner_id || owner_id === sellerId)
