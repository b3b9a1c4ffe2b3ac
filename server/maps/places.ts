import { createHash } from 'node:crypto'
import { distanceMiles, findZip, nearestZip, zipcodes, type Position, type Zip } from './zipcodes'

/** Where the sample data lives; look-ups that can't know better start from here. */
export const neighbourhoodZip = '07040'

/** A zip code, a city or, with a street, an address. */
export interface Place extends Position {
  street?: string
  zip: Zip
  kind: 'address' | 'city' | 'zip'
}

export const inState = ({ zip }: Pick<Place, 'zip'>) => `${zip.city}, ${zip.state}`

/** The town of a zip code, "Austin, TX". Empty if there is no such place. */
export function townOf(zipcode: string) {
  const zip = findZip(zipcode)
  return zip ? inState({ zip }) : ''
}

export function addressText(place: Place) {
  const city = place.kind === 'city' ? inState(place) : `${inState(place)} ${place.zip.zip}`
  return [place.street, city, 'USA'].filter(Boolean).join(', ')
}

/** A place is its own id: nothing has to be remembered between a suggestion and its details. */
export const placeId = (place: Place) => Buffer.from(addressText(place)).toString('base64url')

let cities: Map<string, Zip[]> | undefined

const cityKey = (city: string, state: string) => `${city}, ${state}`.toLowerCase()

/** The zip codes of each city, by "city, state". */
function citiesByName() {
  if (cities) return cities
  cities = new Map()
  for (const zip of zipcodes().values()) {
    const key = cityKey(zip.city, zip.state)
    const zips = cities.get(key)
    if (zips) zips.push(zip)
    else cities.set(key, [zip])
  }
  return cities
}

/**
 * The table knows no streets. An address gets a spot of its own in its city, always the same one, so that distances
 * between addresses are as long as between real ones.
 */
function addressIn(street: string, zips: Zip[]): Place | undefined {
  const spread = createHash('sha256').update(street.toLowerCase()).digest()
  const zip = zips[spread.readUInt16BE(0) % zips.length]
  if (!zip) return undefined
  const shift = (byte: number) => (spread.readUInt8(byte) / 255 - 0.5) / 60
  return {
    kind: 'address',
    street,
    zip,
    latitude: zip.latitude + shift(2),
    longitude: zip.longitude + shift(3),
  }
}

function placeIn(zips: Zip[], street: string, kind: 'city' | 'zip' = 'city'): Place | undefined {
  if (street) return addressIn(street, zips)
  const [zip] = zips
  return zip && { kind, zip, latitude: zip.latitude, longitude: zip.longitude }
}

const capitalised = (text: string) => text.replace(/(^|\s)[a-z]/g, (letter) => letter.toUpperCase())

/** The words of an address without its country. */
const wordsOf = (text: string) =>
  text
    .replace(/[,\s]+(usa?|united states)\.?\s*$/i, '')
    .split(/[,\s]+/)
    .filter(Boolean)

/** No address is longer, and the work of reading one grows much faster than its length. */
const longestAddress = 300

/** Finds what a text names: "07040", "Austin, TX" or "12 Main St, Maplewood, NJ 07040, USA". */
export function findPlace(text: string): Place | undefined {
  if (text.length > longestAddress) return undefined
  const words = wordsOf(text)
  const zip = findZip(words.at(-1)?.slice(0, 5) ?? '')
  if (zip) words.pop()
  const state = stateAtEnd(words)
  if (state) words.splice(-state.words)
  for (let start = 0; state && start < words.length; start++) {
    const city = citiesByName().get(cityKey(words.slice(start).join(' '), state.code))
    const street = capitalised(words.slice(0, start).join(' '))
    if (city) return zip ? placeIn([zip], street, 'zip') : placeIn(city, street)
  }
  return zip && placeIn([zip], capitalised(words.join(' ')), 'zip')
}

let stateCodes: Map<string, string> | undefined

/** The state that a list of words ends with, by its letters or its name, and how many words it takes. */
function stateAtEnd(words: string[]) {
  if (!stateCodes) {
    stateCodes = new Map()
    for (const { state, stateName } of zipcodes().values()) {
      stateCodes.set(state.toLowerCase(), state).set(stateName.toLowerCase(), state)
    }
  }
  for (const count of [3, 2, 1]) {
    const code = stateCodes.get(words.slice(-count).join(' ').toLowerCase())
    if (code) return { code, words: count }
  }
  return undefined
}

/** A house number and street, up to a comma or a word like "St", and the begun city behind it. */
const streetThenCity =
  /^(\d\S*\s+\S.*?(?:(?=,)|\s(?:st|street|ave|avenue|rd|road|dr|drive|ln|lane|blvd|boulevard|ct|court|pl|place|ter|terrace|way|pkwy|parkway|cir|circle|hwy|highway)\b\.?))[\s,]*(.*)$/i

/**
 * Addresses and cities that a half-typed text may mean, the likeliest first. A street whose city has not been begun is
 * offered in the neighbourhood and in the towns around it.
 */
export function suggestPlaces(text: string, { onlyAddresses = false, limit = 5 } = {}): Place[] {
  const typed = text.trim()
  const startsWithNumber = /^\d+\S*\s+\S/.test(typed)
  if (!typed || typed.length > longestAddress || (onlyAddresses && !startsWithNumber)) return []
  const exact = findPlace(typed)
  if (exact) return [exact]
  const [, street = '', city = ''] =
    streetThenCity.exec(typed) ?? (startsWithNumber ? [typed, typed] : [typed, '', typed])
  return citiesBeginning(city)
    .slice(0, limit)
    .flatMap((zips) => placeIn(zips, capitalised(street)) ?? [])
}

/** How far away the towns lie among which people mean the nearest. */
const nearbyMiles = 20

/** Cities whose "city state" begins with a text: those nearby first, the nearest before the others, then by size. */
function citiesBeginning(text: string) {
  const begun = wordsOf(text).join(' ').toLowerCase()
  const home = findZip(neighbourhoodZip)!
  return [...citiesByName()]
    .filter(([name]) => name.replace(',', '').startsWith(begun))
    .map(([, zips]) => ({ zips, miles: Math.min(nearbyMiles, ...zips.map((zip) => distanceMiles(zip, home))) }))
    .sort((a, b) => a.miles - b.miles || b.zips.length - a.zips.length)
    .map(({ zips }) => zips)
}

/** Farther than this from any zip code, a position lies outside the country. */
const borderMiles = 100

export function placeAt(position: Position): Place | undefined {
  const zip = nearestZip(position.latitude, position.longitude)
  return zip && distanceMiles(zip, position) <= borderMiles ? { kind: 'zip', zip, ...position } : undefined
}
