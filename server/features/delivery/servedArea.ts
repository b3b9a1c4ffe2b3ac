/*
 * Decides by distance from the neighbourhood's own zip code whether the drivers go somewhere, and
 * refuses what lies too far out. The endpoint goes through requireServed, as the check of a
 * buyer's request does, so one limit holds for both.
 */
import { VicinoraDoorToDoor } from '@/core/api/endpoints'
import { refuse } from '../../api/answers'
import { signedIn } from '../../api/endpoints'
import { text } from '../../api/fields'
import { neighbourhoodZip } from '../../maps/places'
import { milesBetween } from '../../maps/zipcodes'

/**
 * The limit itself is included: 30 miles are served, 30.1 are not. A distance that can't be told
 * counts as Infinity and is refused.
 */
const servedMiles = 30

/** Whether the drivers go there. */
export const isServed = (zipcode: string) => (milesBetween(neighbourhoodZip, zipcode) ?? Infinity) <= servedMiles

/** Refuses the request unless the drivers go to all of them. */
export function requireServed(...zipcodes: string[]) {
  if (!zipcodes.every(isServed)) throw refuse('Zipcode Not Verify')
}

export const servedAreaEndpoints = [
  signedIn(
    VicinoraDoorToDoor.VERIFY_DOOR_TO_DOOR_ZIPCODE,
    { seller_zipcode: text(10).or(''), buyer_zipcode: text(10).or(''), type: text(1) },
    ({ fields: { seller_zipcode, buyer_zipcode, type } }) => {
      // With type '1' only the seller's zip code has to be served; with any other type both must
      // be.
      requireServed(seller_zipcode, ...(type === '1' ? [] : [buyer_zipcode]))
      return { valid: '1' }
    },
  ),
]
