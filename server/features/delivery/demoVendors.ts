import type { Seed } from '../../storage/seed'
import type { Vendor } from './vendors'

const weekdays = 'Monday to Friday 8 AM to 7 PM'

/** Shops around the corner that keep parcels for sellers and buyers. */
export const vendors: Omit<Vendor, 'country_name' | 'address_two' | 'weight' | 'length' | 'width' | 'height'>[] = [
  {
    vendor_id: '201',
    first_name: 'Village Books & Parcels',
    email: 'parcels@villagebooks.example',
    phone_no: '973-555-0118',
    address_one: '164 Maplewood Avenue',
    city_name: 'Maplewood',
    state_name: 'NJ',
    zipcode: '07040',
    delivery_allowed: '1',
    time: `${weekdays}\nSaturday 9 AM to 5 PM`,
    closed: 'Sunday',
  },
  {
    vendor_id: '202',
    first_name: 'Sloan Street Hardware',
    email: 'counter@sloanhardware.example',
    phone_no: '973-555-0142',
    address_one: '31 Sloan Street',
    city_name: 'South Orange',
    state_name: 'NJ',
    zipcode: '07079',
    delivery_allowed: '0',
    time: `${weekdays}\nSaturday and Sunday 10 AM to 4 PM`,
    closed: '',
  },
  {
    vendor_id: '203',
    first_name: 'Bloomfield Avenue Post & Print',
    email: 'hello@postandprint.example',
    phone_no: '973-555-0175',
    address_one: '402 Bloomfield Avenue',
    city_name: 'Montclair',
    state_name: 'NJ',
    zipcode: '07042',
    delivery_allowed: '2',
    time: weekdays,
    closed: 'Saturday and Sunday',
  },
]

export const demoVendors: Seed = {
  name: 'vendors',
  plant(db) {
    for (const vendor of vendors) db.insert('vendor', { ...vendor })
  },
}
