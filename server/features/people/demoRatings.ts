import type { Seed } from '../../storage/seed'
import { ago, day } from '../../time'
import { demoPeople, people, type Neighbour } from '../accounts/demoPeople'
import { addRating } from './ratings'

const ratings: [of: Neighbour, by: Neighbour, stars: number, daysAgo: number, review: string][] = [
  ['theo', 'amara', 5, 12, 'The teapot pours without a drip, and he wrapped it as if for a sea voyage.'],
  ['theo', 'lucia', 5, 34, 'His bowls have been through my oven every morning since spring.'],
  ['theo', 'grace', 4, 51, 'Lovely mugs. The glaze is a little darker than in the photos.'],
  ['theo', 'marcus', 5, 88, 'Arrived in Cambridge after two days, all in one piece.'],
  ['theo', 'ingrid', 5, 140, 'Made three planters to my measures and brought them round himself.'],
  ['amara', 'theo', 5, 11, 'On time, friendly, and brought her own box.'],
  ['amara', 'priya', 5, 63, 'Everything exactly as she described it.'],
  ['oliver', 'henry', 5, 9, 'Set the saddle for me and threw in a bell.'],
  ['oliver', 'samuel', 4, 47, 'Good bike, fair price. I had to wait a week for the pick-up.'],
  ['oliver', 'eli', 5, 72, 'Fixed a rattle a month later and wanted nothing for it.'],
  ['ingrid', 'walter', 5, 25, 'Every one of her seedlings took.'],
  ['ingrid', 'fiona', 4, 40, 'Healthy plants and plenty of advice.'],
  ['lucia', 'hannah', 5, 5, 'The birthday cake was gone in ten minutes.'],
  ['lucia', 'oliver', 5, 19, 'Still warm at seven. Come early.'],
  ['lucia', 'rosa', 5, 77, 'The best sourdough this side of the river.'],
  ['marta', 'nadia', 4, 30, 'A solid chair, well repaired. Bring a friend to carry.'],
  ['marta', 'henry', 3, 95, 'Nice table, but one scratch was not in the listing.'],
  ['priya', 'grace', 5, 16, 'Measured the sleeves for me twice. It fits.'],
  ['jonas', 'devon', 4, 21, 'The camera works as promised; the battery is tired.'],
  ['jonas', 'marcus', 5, 58, 'Knows his radios, and packs them properly.'],
  ['nadia', 'marta', 5, 44, 'The print looks even better on the wall.'],
  ['rosa', 'samuel', 5, 7, 'Eggs from that same morning.'],
  ['rosa', 'ingrid', 4, 66, 'Wonderful tomatoes, though they sell out fast.'],
]

export const demoRatings: Seed = {
  name: 'ratings of people',
  after: [demoPeople],
  plant(db) {
    for (const [of, by, stars, daysAgo, review] of ratings) {
      const rating = { user_id: people[of].user_id, author_id: people[by].user_id, stars, review }
      addRating(db, rating, ago(daysAgo * day))
    }
  },
}
