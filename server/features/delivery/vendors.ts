import type { Database } from '../../storage/database'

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
}

export const schema = `
  CREATE TABLE IF NOT EXISTS vendor (
    vendor_id TEXT PRIMARY KEY,
    first_name TEXT NOT NULL,
    email TEXT NOT NULL,
    phone_no TEXT NOT NULL,
    address_one TEXT NOT NULL,
    address_two TEXT NOT NULL DEFAULT '',
    city_name TEXT NOT NULL,
    state_name TEXT NOT NULL,
    country_name TEXT NOT NULL DEFAULT 'USA',
    zipcode TEXT NOT NULL,
    delivery_allowed TEXT NOT NULL DEFAULT '0',
    time TEXT NOT NULL,
    closed TEXT NOT NULL DEFAULT ''
  );
`

/** The drop-off points as product records list them, by their ids. */
export function vendorRecords(db: Database) {
  const rows = db.all<Vendor>('SELECT * FROM vendor')
  return new Map(
    rows.map((vendor) => {
      const { address_one, city_name, state_name, zipcode, time } = vendor
      const location = `${address_one}, ${city_name}, ${state_name} ${zipcode}`
      return [vendor.vendor_id, { ...vendor, time: time.split('\n').map((line) => ({ time: line })), location }]
    }),
  )
}
