import type { Seed } from '../../storage/seed'
import { demoVendors } from './demoVendors'

const inFranklin = [
  {
    vendor_id: '204',
    first_name: 'Five Points Pack & Ship',
    email: 'counter@fivepointspack.example',
    phone_no: '615-555-0131',
    address_one: '412 Main Street',
    address_two: 'Suite 2',
    time: 'Monday to Friday 8 AM to 6 PM\nSaturday 9 AM to 2 PM',
    closed: 'Sunday',
  },
  {
    vendor_id: '205',
    first_name: 'Harpeth Corner Market',
    email: 'hello@harpethcorner.example',
    phone_no: '615-555-0164',
    address_one: '1106 Columbia Avenue',
    time: 'Every day 7 AM to 9 PM',
  },
]

/** By `vendor_id`: pounds, and then inches. */
const limits = {
  201: [30, 24, 18, 18],
  202: [50, 48, 24, 24],
  203: [70, 60, 36, 36],
  204: [50, 36, 24, 24],
  205: [20, 20, 16, 12],
}

/** Two shops where sellers can choose drop-off for a new listing, and what each shop has room for. */
export const demoDropOffPoints: Seed = {
  name: 'drop-off points in Franklin, and limits for parcels',
  after: [demoVendors],
  plant(db) {
    for (const shop of inFranklin)
      db.insert('vendor', { ...shop, city_name: 'Franklin', state_name: 'TN', zipcode: '37064' })
    for (const [vendor_id, [pounds, ...inches]] of Object.entries(limits)) {
      const [length, width, height] = inches.map((side) => `${side}"`)
      db.update('vendor', { vendor_id }, { weight: `${pounds} lb`, length, width, height })
    }
  },
}
