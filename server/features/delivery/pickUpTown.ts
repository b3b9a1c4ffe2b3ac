import { findPlace, inState } from '../../maps/places'
import { findZip } from '../../maps/zipcodes'

/** Where a driver calls, without the street. Both sides measure a delivery's distance from this town. */
export function pickUpTown({ d2d_address, zipcode }: { d2d_address: string; zipcode: string }) {
  const zip = findPlace(d2d_address)?.zip ?? findZip(zipcode)
  return zip && d2d_address ? `${inState({ zip })} ${zip.zip}` : ''
}
