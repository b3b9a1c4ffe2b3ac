import { client } from '@/core/api/client'
import { toQuery } from '@/core/api/fields'
import { keys, services } from '@/core/config'
import type { Coordinates } from '@/platform/location'
import { transfer } from '@/platform/transfer'
import { milesText } from '../rules/milesText'

const patience = 20_000

/** What a look-up service answers; null when it can't be reached, takes too long or refuses. */
async function ask<Answer>(address: string, body?: string): Promise<Answer | null> {
  const method = body ? 'POST' : 'GET'
  const reply = await transfer({ method, address: client.address + address, body, timeout: patience })
  return 'json' in reply ? (reply.json as Answer) : null
}

interface AddressPart {
  long_name: string
  short_name: string
  types: string[]
}

/** The parts of the address that a geocoder finds first, from the street to the country. */
async function addressParts(search: { address: string } | { latlng: string }): Promise<AddressPart[] | undefined> {
  const address = `${services.maps}/maps/api/geocode/json${toQuery({ ...search, key: keys.googleAPI })}`
  const answer = await ask<{ results?: { address_components?: AddressPart[] }[] }>(address)
  return answer?.results?.[0]?.address_components
}

/** The city and state of a zip code, such as "Austin, TX". */
export async function getAddressFromZipcode(zipcode: string): Promise<string | null> {
  const parts = await addressParts({ address: zipcode })
  const names = parts?.flatMap(({ types, long_name, short_name }) => {
    if (types.includes('locality')) return long_name
    return types.includes('administrative_area_level_1') ? short_name : []
  })
  return names?.join(', ') ?? null
}

/** The zip code at a position. */
export async function getZipcode({ latitude, longitude }: Coordinates): Promise<string | null> {
  const parts = await addressParts({ latlng: `${latitude},${longitude}` })
  return parts?.find(({ types }) => types.includes('postal_code'))?.long_name ?? null
}

export interface AddressSuggestion {
  /** "12 Main St, Springfield, IL, USA" */
  description: string
  place_id: string
}

/** The addresses in the country that a half-typed text may mean. */
export async function suggestAddresses(input: string, type: 'address' | 'geocode'): Promise<AddressSuggestion[]> {
  const query = toQuery({ input, key: keys.googleAPI, components: 'country:us', language: 'en', type })
  const answer = await ask<{ predictions?: AddressSuggestion[] }>(
    `${services.maps}/maps/api/place/autocomplete/json${query}`,
  )
  return answer?.predictions ?? []
}

/** Miles to drive between two addresses, such as "3.25"; "0" when there is no road. */
export async function getDistanceBetweenPlacesForD2D(origin: string, destination: string): Promise<string | null> {
  const query = toQuery({ units: 'imperial', origins: origin, destinations: destination, key: keys.googleAPI })
  const answer = await ask<{ rows?: { elements?: { distance?: { value: number } }[] }[] }>(
    `${services.maps}/maps/api/distancematrix/json${query}`,
  )
  if (!answer) return null
  const distance = answer.rows?.[0]?.elements?.[0]?.distance
  return distance ? milesText(distance.value) : '0'
}

/** The approximate position of the phone, from its network. */
export async function getLatLongFromNetwork(): Promise<Coordinates | null> {
  const answer = await ask<{ location?: { lat: number; lng: number } }>(
    `${services.geolocation}/geolocation/v1/geolocate${toQuery({ key: keys.googleAPI })}`,
    '{}',
  )
  return answer?.location ? { latitude: answer.location.lat, longitude: answer.location.lng } : null
}

/** The phone's public address on the internet. */
export async function getIpAddress(): Promise<string | null> {
  return (await ask<{ ip?: string }>(services.ipLookup + toQuery({ format: 'json' })))?.ip ?? null
}
