/*
 * Answers look-ups of addresses, positions, suggestions and distances from the zip code table.
 * mapsService picks a look-up by the exact path and hands it the query; the look-up turns texts or
 * coordinates into places and shapes these as JSON. Bad input and missing results are told by the
 * status within the answer, while a path without a look-up gets a 404. No state is kept between
 * requests: a place_id from autocomplete holds the address itself, and details reads it back.
 */
import { sendJson, type Service } from '../http/http'
import {
  addressText,
  findPlace,
  inState,
  neighbourhoodZip,
  placeAt,
  placeId,
  suggestPlaces,
  type Place,
} from './places'
import { roadBetween } from './roadBetween'
import { findZip } from './zipcodes'

/** An answer without results is no error: its status says why there are none. */
const nothing = (status: 'ZERO_RESULTS' | 'INVALID_REQUEST' | 'NOT_FOUND') => ({ status, results: [] })

const component = (long_name: string, short_name: string, ...types: string[]) => ({ long_name, short_name, types })

/** The address as one comma-separated text without its zip code, as suggestions show it. */
const descriptionOf = (place: Place) => [place.street, inState(place), 'USA'].filter(Boolean).join(', ')

/**
 * Needs an entry for each kind of place, as resultOf and autocomplete both look types up by kind.
 */
const typesOf = {
  address: ['street_address'],
  city: ['locality', 'political'],
  zip: ['postal_code'],
}

function resultOf(place: Place) {
  const { zip, street = '' } = place
  // "12 Main St" gives the number "12" and the route "Main St"; a street without a leading number
  // is all route. Without a street both are empty, and the filter below drops their components.
  const [, number, route] = /^(\d\S*)\s+(.*)$/.exec(street) ?? [undefined, undefined, street]
  return {
    address_components: [
      number && component(number, number, 'street_number'),
      route && component(route, route, 'route'),
      component(zip.city, zip.city, 'locality', 'political'),
      component(zip.stateName, zip.state, 'administrative_area_level_1', 'political'),
      component('United States', 'US', 'country', 'political'),
      place.kind !== 'city' && component(zip.zip, zip.zip, 'postal_code'),
    ].filter(Boolean),
    formatted_address: addressText(place),
    geometry: { location: { lat: place.latitude, lng: place.longitude }, location_type: 'APPROXIMATE' },
    place_id: placeId(place),
    types: typesOf[place.kind],
  }
}

function geocode(query: URLSearchParams) {
  const address = query.get('address')
  // Takes two plain decimal numbers, so "here" gives no match. The position counts only if there
  // is no address.
  const position = /^\s*(-?\d+(?:\.\d+)?)\s*,\s*(-?\d+(?:\.\d+)?)\s*$/.exec(query.get('latlng') ?? '')
  if (!address && !position) return nothing('INVALID_REQUEST')
  const place = address
    ? findPlace(address)
    : placeAt({ latitude: Number(position?.[1]), longitude: Number(position?.[2]) })
  return place ? { status: 'OK', results: [resultOf(place)] } : nothing('ZERO_RESULTS')
}

function autocomplete(query: URLSearchParams) {
  const input = query.get('input')
  if (!input) return { status: 'INVALID_REQUEST', predictions: [] }
  // The plural parameter wins when both are given.
  const onlyAddresses = (query.get('types') ?? query.get('type')) === 'address'
  const predictions = suggestPlaces(input, { onlyAddresses }).map((place) => ({
    description: descriptionOf(place),
    place_id: placeId(place),
    structured_formatting: {
      main_text: place.street ?? place.zip.city,
      secondary_text: place.street ? `${inState(place)}, USA` : `${place.zip.state}, USA`,
    },
    types: typesOf[place.kind],
  }))
  return { status: predictions.length ? 'OK' : 'ZERO_RESULTS', predictions }
}

function details(query: URLSearchParams) {
  const id = query.get('place_id')
  if (!id) return { status: 'INVALID_REQUEST' }
  // A malformed id doesn't throw here: it decodes to some other text, which ends as NOT_FOUND if
  // it names no place.
  const place = findPlace(Buffer.from(id, 'base64url').toString())
  return place
    ? { status: 'OK', result: { name: place.street ?? place.zip.city, ...resultOf(place) } }
    : nothing('NOT_FOUND')
}

const milesPerHour = 30

function route(from: Place | undefined, to: Place | undefined) {
  if (!from || !to) return { status: 'NOT_FOUND' }
  const { miles, metres } = roadBetween(from, to)
  // 10 miles take 20 minutes, told as 1200 seconds. Two equal places are 0 miles apart and still
  // get 1 minute.
  const minutes = Math.max(1, Math.round((miles / milesPerHour) * 60))
  return {
    status: 'OK',
    distance: { text: `${miles.toFixed(1)} mi`, value: metres },
    duration: { text: `${minutes} mins`, value: minutes * 60 },
  }
}

/** The answer grows with the product of both lists. */
const matrixLimits = { places: 25, elements: 100 }

function distanceMatrix(query: URLSearchParams) {
  const listed = (name: string) => (query.get(name) ?? '').split('|').filter(Boolean)
  const [starts, ends] = [listed('origins'), listed('destinations')]
  // Both limits are checked before any place is looked up, so an oversized request costs little. 5
  // origins and 21 destinations pass this line but fail the next with 105 elements; an empty list
  // passes both and is refused below.
  if (Math.max(starts.length, ends.length) > matrixLimits.places) return { status: 'MAX_DIMENSIONS_EXCEEDED', rows: [] }
  if (starts.length * ends.length > matrixLimits.elements) return { status: 'MAX_ELEMENTS_EXCEEDED', rows: [] }
  // Unknown places stay in the lists as undefined, so that rows and elements keep the order of the
  // request. They get an empty address text and NOT_FOUND in their elements.
  const origins = starts.map(findPlace)
  const destinations = ends.map(findPlace)
  if (!origins.length || !destinations.length) return { status: 'INVALID_REQUEST', rows: [] }
  const texts = (list: (Place | undefined)[]) => list.map((place) => (place ? addressText(place) : ''))
  return {
    status: 'OK',
    origin_addresses: texts(origins),
    destination_addresses: texts(destinations),
    rows: origins.map((from) => ({ elements: destinations.map((to) => route(from, to)) })),
  }
}

const lookUps: Record<string, (query: URLSearchParams) => object> = {
  '/maps/api/geocode/json': geocode,
  '/maps/api/place/autocomplete/json': autocomplete,
  '/maps/api/place/details/json': details,
  '/maps/api/distancematrix/json': distanceMatrix,
}

export const mapsService: Service = {
  path: '/maps',
  answer(_request, response, url) {
    const lookUp = lookUps[url.pathname]
    if (lookUp) sendJson(response, lookUp(url.searchParams))
    else sendJson(response, { status: 'NOT_FOUND' }, 404)
  },
}

/** Where a device is by its network: this machine's network is at home in the neighbourhood. */
export const geolocationService: Service = {
  path: '/geolocation',
  answer(request, response) {
    const home = findZip(neighbourhoodZip)
    // The position is given only to a POST, and only if the table knows the neighbourhood's zip
    // code.
    if (request.method !== 'POST' || !home)
      return sendJson(response, { error: { code: 404, message: 'Not Found' } }, 404)
    sendJson(response, { location: { lat: home.latitude, lng: home.longitude }, accuracy: 5000 })
  },
}
