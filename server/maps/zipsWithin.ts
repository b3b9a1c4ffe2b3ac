import { distanceMiles, findZip, zipcodes } from './zipcodes'

const milesPerDegree = 69

/** The zip codes around another one; nothing when there is no such place. */
export function zipsWithin(zipcode: string, miles: number): string[] | undefined {
  const middle = findZip(zipcode)
  if (!middle) return undefined
  const found: string[] = []
  for (const zip of zipcodes().values()) {
    // Most are told apart by their latitude alone.
    if (Math.abs(zip.latitude - middle.latitude) * milesPerDegree > miles + 1) continue
    if (distanceMiles(zip, middle) <= miles) found.push(zip.zip)
  }
  return found
}
