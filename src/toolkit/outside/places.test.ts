import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { client } from '@/core/api/client'
import {
  getAddressFromZipcode,
  getDistanceBetweenPlacesForD2D,
  getIpAddress,
  getLatLongFromNetwork,
  getZipcode,
} from './places'

const part = (type: string, long_name: string, short_name = long_name) => ({ types: [type], long_name, short_name })
const austin = [
  part('postal_code', '78701'),
  part('locality', 'Austin'),
  part('administrative_area_level_1', 'Texas', 'TX'),
]

let answer: unknown
let asked: URL
let server: Server

beforeAll(async () => {
  server = createServer((request, response) => {
    asked = new URL(request.url ?? '', 'http://maps')
    response.writeHead(answer === undefined ? 500 : 200).end(JSON.stringify(answer))
  })
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  client.address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
})
afterAll(() => void server.close())

const home = { latitude: 30.27, longitude: -97.74 }
const distance = () => getDistanceBetweenPlacesForD2D('1 Elm St & Oak #2', 'Austin')
const route = (value?: number) => ({ rows: [{ elements: [value === undefined ? {} : { distance: { value } }] }] })
const found = (...address_components: unknown[]) => ({ results: [{ address_components }] })

test.each([
  ['city and state', () => getAddressFromZipcode('78701'), found(...austin), 'Austin, TX'],
  ['an address without either', () => getAddressFromZipcode('78701'), found(part('country', 'US')), ''],
  ['an unknown zip code', () => getAddressFromZipcode('00000'), { results: [] }, null],
  ['the zip code of a position', () => getZipcode(home), found(...austin), '78701'],
  ['a position without one', () => getZipcode(home), found(part('country', 'US')), null],
  ['a mile', distance, route(1609), '1.00'],
  ['no road', distance, route(), '0'],
  ['no answer', distance, undefined, null],
  ['the network place', getLatLongFromNetwork, { location: { lat: 30.27, lng: -97.74 } }, home],
  ['no network place', getLatLongFromNetwork, {}, null],
  ['no public address', getIpAddress, {}, null],
])('%s', async (_, look, given, result) => {
  answer = given
  expect(await look()).toEqual(result)
})

test('an address arrives whole, whatever signs it holds', async () => {
  answer = route(1)
  await distance()
  expect(asked.searchParams.get('origins')).toBe('1 Elm St & Oak #2')
})
