/*
 * Runs the map look-ups against a back-end started once for all tests, and calls the zip code and
 * time zone functions directly. Most requests go through ask, which builds the address from a path
 * and a query and returns the parsed JSON; named then picks one component out of a geocoding
 * answer. Expected towns and distances come from the zip code table, so changing that table can
 * change results here.
 */
import { readFileSync } from 'node:fs'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestBackend, type TestBackend } from '../testing'
import { neighbourhoodZip } from './places'
import { timeZoneOf } from './timeZones'
import { distanceMiles, findZip, nearestZip } from './zipcodes'

let backend: TestBackend
beforeAll(async () => {
  backend = await startTestBackend({ seed: false })
})
afterAll(() => backend.close())

const ask = async (path: string, query: Record<string, string>) => {
  const response = await fetch(`${backend.address}/maps/api/${path}/json?${new URLSearchParams(query)}`)
  return response.json()
}

interface Component {
  long_name: string
  short_name: string
  types: string[]
}

/**
 * Undefined both without results and without such a component, so a missing place fails the
 * comparison instead of throwing.
 */
const named = (answer: { results: { address_components: Component[] }[] }, type: string) =>
  answer.results[0]?.address_components.find(({ types }) => types.includes(type))

test('zip codes know their place and their neighbours', () => {
  const austin = findZip('78701')
  expect(austin).toMatchObject({ city: 'Austin', state: 'TX', stateName: 'Texas' })
  expect(findZip('00000')).toBeUndefined()
  expect(nearestZip(40.7484, -73.9857)).toMatchObject({ city: 'New York' })
  const dallas = findZip('75201')
  // A precision of -1 allows a difference of less than 5 miles.
  expect(austin && dallas && distanceMiles(austin, dallas)).toBeCloseTo(182, -1)
})

// In the last case the zip code is taken off first, then the closing "New York" as the state,
// which leaves "1 Elm Ave New York" for street and city.
test.each([
  ['78701', 'Austin', 'TX'],
  ['austin, tx', 'Austin', 'TX'],
  ['12 Main St, Springfield, IL, USA', 'Springfield', 'IL'],
  ['1 Elm Ave, New York, New York 10001', 'New York', 'NY'],
])('"%s" is in %s, %s', async (address, city, state) => {
  const answer = await ask('geocode', { address })
  expect(answer.status).toBe('OK')
  expect(named(answer, 'locality')?.long_name).toBe(city)
  expect(named(answer, 'administrative_area_level_1')?.short_name).toBe(state)
})

test('a position has a zip code, but not at sea or abroad', async () => {
  expect(named(await ask('geocode', { latlng: '30.2713,-97.7426' }), 'postal_code')?.long_name).toBe('78701')
  expect(await ask('geocode', { latlng: '52.52,13.40' })).toEqual({ status: 'ZERO_RESULTS', results: [] })
  expect(await ask('geocode', { latlng: 'here' })).toEqual({ status: 'INVALID_REQUEST', results: [] })
})

test('a begun address is completed, nearby first, and the suggestion can be looked up', async () => {
  const { predictions } = await ask('place/autocomplete', { input: '12 main st spri', type: 'address' })
  const streets = predictions.map(({ description }: { description: string }) => description)
  // New Jersey's Springfield leads because it lies within 20 miles of the neighbourhood. All
  // farther ones count as 20 miles away and are ordered by their number of zip codes.
  expect(streets.slice(0, 2)).toEqual(['12 Main St, Springfield, NJ, USA', '12 Main St, Springfield, IL, USA'])
  const { result } = await ask('place/details', { place_id: predictions[1].place_id })
  expect(result.formatted_address).toMatch(/^12 Main St, Springfield, IL \d{5}, USA$/)
})

test('distances are by road, and missing between unknown places', async () => {
  const { rows } = await ask('distancematrix', {
    units: 'imperial',
    origins: 'Austin, TX 78701',
    destinations: 'Dallas, TX 75201|Nowhere at all',
  })
  const [toDallas, toNowhere] = rows[0].elements
  // The straight 182 miles times the road factor of 1.3 make about 237.
  expect(toDallas.distance.value / 1609).toBeGreaterThan(182)
  expect(toDallas.distance.value / 1609).toBeLessThan(260)
  expect(toNowhere).toEqual({ status: 'NOT_FOUND' })
})

// 4 × 25 is exactly the 100 allowed elements, 5 × 21 makes 105, and 26 places are too many for one
// list although they make only 26 elements.
test.each([
  [4, 25, 'OK'],
  [5, 21, 'MAX_ELEMENTS_EXCEEDED'],
  [1, 26, 'MAX_DIMENSIONS_EXCEEDED'],
])('distances from %i places to %i are %s', async (from, to, status) => {
  const places = (count: number) => Array(count).fill(neighbourhoodZip).join('|')
  expect((await ask('distancematrix', { origins: places(from), destinations: places(to) })).status).toBe(status)
})

test('the network tells a position and an address', async () => {
  const { location } = await (await fetch(`${backend.address}/geolocation/v1/geolocate`, { method: 'POST' })).json()
  expect(nearestZip(location.lat, location.lng)?.zip).toBe(neighbourhoodZip)
  expect(await (await fetch(`${backend.address}/ip?format=json`)).json()).toEqual({ ip: '127.0.0.1' })
})

test('the README sends newcomers to the zip code around which the demo neighbours live', () => {
  // The path is relative, so the tests have to run from the folder that holds the README.
  expect(readFileSync('README.md', 'utf8')).toContain(neighbourhoodZip)
})

// 838 is listed singly between two ranges of Denver, while 070 is in no range and falls back to
// New York.
test.each([
  ['07040', 'America/New_York'],
  ['32401', 'America/Chicago'],
  ['46402', 'America/Chicago'],
  ['79901', 'America/Denver'],
  ['83814', 'America/Los_Angeles'],
  ['85004', 'America/Phoenix'],
  ['96813', 'Pacific/Honolulu'],
  ['', 'America/New_York'],
])('the clocks of "%s" are those of %s', (zipcode, timeZone) => expect(timeZoneOf(zipcode)).toBe(timeZone))
