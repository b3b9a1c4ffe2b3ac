import { expect, test } from 'vitest'
import { narrowTo, toggleCountry } from './scope'

const us = { country_id: 'US', country_name: 'United States' }
const nj = { state_id: 'NJ', state_name: 'New Jersey' }
const maplewood = { city_id: 'Maplewood, NJ', city_name: 'Maplewood, NJ' }
const all = { ...us, selectedOption: 'all', states: [], cities: [] }

test('a country is taken in as a whole, narrowed, widened again and left out', () => {
  const whole = toggleCountry([], us)
  expect(whole).toEqual([all])
  const inCity = narrowTo(whole, 'US', { cities: [maplewood] })
  expect(inCity).toEqual([{ ...all, selectedOption: 'city', cities: [maplewood] }])
  expect(narrowTo(inCity, 'US', { states: [nj] })).toEqual([{ ...all, selectedOption: 'state', states: [nj] }])
  expect(narrowTo(inCity, 'US', { states: [] })).toEqual([all])
  expect(toggleCountry(inCity, us)).toEqual([])
})
