import type { ScopeRecord } from '../types'

type Scopes = readonly ScopeRecord[]
type Country = Pick<ScopeRecord, 'country_id' | 'country_name'>

/** What a country is narrowed to. */
export type Narrowing = { states: ScopeRecord['states'] } | { cities: ScopeRecord['cities'] }

/** Takes a country in, as a whole, or out with all that was chosen of it. */
export const toggleCountry = (scopes: Scopes, country: Country): Scopes =>
  scopes.some(({ country_id }) => country_id === country.country_id)
    ? withoutCountry(scopes, country.country_id)
    : [...scopes, { ...country, states: [], cities: [], selectedOption: 'all' }]

export const withoutCountry = (scopes: Scopes, id: string): Scopes =>
  scopes.filter(({ country_id }) => country_id !== id)

/** Narrows a country to these places. With none, it applies as a whole. */
export const narrowTo = (scopes: Scopes, id: string, to: Narrowing): Scopes =>
  scopes.map((scope) => {
    if (scope.country_id !== id) return scope
    const { states, cities } = { states: [], cities: [], ...to }
    const selectedOption = states.length ? 'state' : cities.length ? 'city' : 'all'
    return { ...scope, states, cities, selectedOption }
  })
