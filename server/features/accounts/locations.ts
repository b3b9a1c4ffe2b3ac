import { locationApi } from '@/core/api/endpoints'
import type { CityRecord } from '@/features/accounts/types'
import { refuse } from '../../api/answers'
import { anyone } from '../../api/endpoints'
import { id, text, unread } from '../../api/fields'
import { findZip, zipcodes, type Zip } from '../../maps/zipcodes'
import { salesTaxAt } from '../delivery/salesTax'

/** The field of a zip code. One that is none gets the refusal which the app knows as "no such place". */
export const zipcode = text(10).saying('Zipcode Not Verify').or('')

/** A city is known by its name and state: there is a Springfield in every other one. */
const cityId = ({ city, state }: Zip) => `${city}, ${state}`

/** The ids of the place that a zip code belongs to. */
export const placeIds = (zip?: Zip) => ({ city_id: zip ? cityId(zip) : '', state_id: zip?.state ?? '' })

/** One record for each different id, by name. */
function distinct<Row>(zips: Iterable<Zip>, idOf: (zip: Zip) => string, rowOf: (zip: Zip) => Row): Row[] {
  const rows = new Map<string, Row>()
  for (const zip of zips) if (!rows.has(idOf(zip))) rows.set(idOf(zip), rowOf(zip))
  return [...rows].sort(([a], [b]) => a.localeCompare(b)).map(([, row]) => row)
}

export const states = () =>
  distinct(
    zipcodes().values(),
    ({ stateName }) => stateName,
    ({ state, stateName }) => ({ state_id: state, state_name: stateName }),
  )

let cities: CityRecord[] | undefined

/** Some 29,000, by name and with their state, since there is a Springfield in every other one. */
export const allCities = () =>
  (cities ??= distinct(zipcodes().values(), cityId, (zip) => ({ city_id: cityId(zip), city_name: cityId(zip) })))

export const locationEndpoints = [
  anyone(locationApi.COUNTRY_LIST, unread('access_token'), () => [{ country_id: 'US', country_name: 'United States' }]),

  anyone(locationApi.STATE_LIST, {}, states),

  anyone(locationApi.US_STATE_LIST, {}, states),

  anyone(locationApi.CITY_LIST, { state_id: id }, ({ fields }) =>
    distinct(
      [...zipcodes().values()].filter(({ state }) => state === fields.state_id),
      cityId,
      (zip) => ({ city_id: cityId(zip), city_name: zip.city }),
    ),
  ),

  anyone(locationApi.ZIPCODE_LIST, { city_id: text(100) }, ({ fields }) =>
    [...zipcodes().values()].filter((zip) => cityId(zip) === fields.city_id).map(({ zip }) => ({ zipcode: zip })),
  ),

  anyone(locationApi.VERIFY_ZIPCODE, { zipcode }, ({ fields }) => {
    const zip = findZip(fields.zipcode)
    if (!zip) throw refuse('Zipcode Not Verify')
    const tax = salesTaxAt(zip.zip)
    return { ...placeIds(zip), city_name: zip.city, state_name: zip.state, sales_tax: tax, state_tax: tax }
  }),
]
