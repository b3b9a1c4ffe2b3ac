import { configVicinora } from '@/core/config'
import type { Seed } from '../../storage/seed'
import { people, type Neighbour } from '../accounts/demoPeople'
import { demoDetails } from '../product/demo/demoDetails'
import { demoTheosListings } from '../product/demo/demoTheosListings'
import { parcelFrom } from '../product/demo/sellersHomes'

/** The carriers know the addresses that the demo listings ship from, so that those can be saved as they are. */
export const demoSenders: Seed = {
  name: 'checked addresses of sellers',
  after: [demoDetails, demoTheosListings],
  plant(db) {
    for (const seller of Object.keys(people) as Neighbour[]) {
      const { user_id } = people[seller]
      if (!db.get('SELECT 1 FROM user WHERE user_id = ?', user_id)) continue
      const parcel = parcelFrom(seller)
      db.insert('carrier_address', {
        object_id: parcel.object_id,
        user_id,
        is_complete: true,
        name: parcel.shippo_name,
        street1: parcel.shippo_street1,
        street2: parcel.shippo_street2,
        city: parcel.shippo_city,
        state: parcel.shippo_state,
        zip: parcel.shippo_zipcode,
        country: configVicinora.shippo_country,
      })
      // In older databases the listings are there already, without it.
      db.run(
        `UPDATE product SET carrier = json_insert(carrier, '$.object_id', ?) WHERE user_id = ? AND carrier <> ''`,
        parcel.object_id,
        user_id,
      )
    }
  },
}
