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
  leaving: {
    erases: ['follow.follower_id', 'follow.followed_id'],
    keeps: ['rating_of_person.user_id', 'rating_of_person.author_id'],
  },
}
