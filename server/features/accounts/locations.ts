import { locationApi } from '@/core/api/endpoints'
import type { CityRecord, CountryRecord, StateRecord, ZipcodePlace, ZipcodeRecord } from '@/features/accounts/types'
import { anyone, endpoints, refuse } from '../../api/endpoints'
import { findZip, zipcodes, type Zip } from '../../maps/zipcodes'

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

const states = anyone((): StateRecord[] =>
  distinct(
    zipcodes().values(),
    ({ stateName }) => stateName,
    ({ state, stateName }) => ({ state_id: state, state_name: stateName }),
  ),
)

export const locationEndpoints = endpoints({
  [locationApi.COUNTRY_LIST]: anyone((): CountryRecord[] => [{ country_id: 'US', country_name: 'United States' }]),

  [locationApi.STATE_LIST]: states,

  [locationApi.US_STATE_LIST]: states,

  [locationApi.CITY_LIST]: anyone(({ fields }): CityRecord[] =>
    distinct(
      [...zipcodes().values()].filter(({ state }) => state === fields.state_id),
      cityId,
      (zip) => ({ city_id: cityId(zip), city_name: zip.city }),
    ),
  ),

  [locationApi.ZIPCODE_LIST]: anyone(({ fields }): ZipcodeRecord[] =>
    [...zipcodes().values()].filter((zip) => cityId(zip) === fields.city_id).map(({ zip }) => ({ zipcode: zip })),
  ),

  [locationApi.VERIFY_ZIPCODE]: anyone(({ fields }): ZipcodePlace => {
    const zip = findZip(fields.zipcode ?? '')
    if (!zip) throw refuse('Zipcode Not Verify')
    return { ...placeIds(zip), city_name: zip.city, state_name: zip.state }
  }),
})
