import { readFileSync } from 'node:fs'
import { join } from 'node:path'

export interface Position {
  latitude: number
  longitude: number
}

export interface Zip extends Position {
  zip: string
  city: string
  /** Two letters, as on an envelope. */
  state: string
  stateName: string
}

let table: Map<string, Zip> | undefined

/** All zip codes, read when first needed. The file lists them under their states. */
export function zipcodes(): ReadonlyMap<string, Zip> {
  if (table) return table
  table = new Map()
  let state = ''
  let stateName = ''
  for (const line of readFileSync(join(import.meta.dirname, 'zipcodes.txt'), 'utf8').split('\n')) {
    const [first = '', ...rest] = line.split(' ')
    if (/^[A-Z]/.test(first)) {
      state = first
      stateName = rest.join(' ')
    } else if (first) {
      const [latitude, longitude, ...city] = rest
      table.set(first, {
        zip: first,
        city: city.join(' '),
        state,
        stateName,
        latitude: Number(latitude),
        longitude: Number(longitude),
      })
    }
  }
  return table
}

export const findZip = (zip: string): Zip | undefined => zipcodes().get(zip)

/** The zip code whose middle is closest to a position. */
export function nearestZip(latitude: number, longitude: number): Zip | undefined {
  let nearest: Zip | undefined
  let least = Infinity
  for (const zip of zipcodes().values()) {
    const miles = distanceMiles(zip, { latitude, longitude })
    if (miles < least) {
      least = miles
      nearest = zip
    }
  }
  return nearest
}

const earthRadiusMiles = 3958.8
const radians = (degrees: number) => (degrees * Math.PI) / 180

/** Miles as the crow flies. */
export function distanceMiles(a: Position, b: Position): number {
  const across = Math.sin(radians(b.latitude - a.latitude) / 2) ** 2
  const along = Math.sin(radians(b.longitude - a.longitude) / 2) ** 2
  const share = across + Math.cos(radians(a.latitude)) * Math.cos(radians(b.latitude)) * along
  return 2 * earthRadiusMiles * Math.asin(Math.sqrt(share))
}

/** Miles between the middles of two zip codes; nothing when either is no place. */
export function milesBetween(zipcode: string, other: string): number | undefined {
  const [from, to] = [findZip(zipcode), findZip(other)]
  return from && to && distanceMiles(from, to)
}
