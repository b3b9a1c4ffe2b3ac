import type { Feature } from '../../feature'
import { demoFollows } from './demoFollows'
import { demoRatings } from './demoRatings'
import { followEndpoints } from './follows'
import { sellerProfileEndpoint } from './sellerProfile'
import { peopleTables } from './tables'

export const people: Feature = {
  tables: peopleTables,
  seeds: [demoFollows, demoRatings],
  endpoints: [sellerProfileEndpoint, ...followEndpoints],
}
