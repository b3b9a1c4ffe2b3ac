import { addressText } from '@/toolkit/rules/addressText'
import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { ValidateUSPhoneNumber } from '@/toolkit/rules/validators'

export const addressInOtherTown = 'Selected address does not match zipcode. Please select another address.'
export const noRoadThere = 'Please select another location. This location is not available for delivery.'

const squeezed = (city: string) => city.toLowerCase().replace(/\s/g, '')

/** Whether "12 Main St, Springfield, IL, USA" lies in a zip code's town. Null for a text that names no town. */
export function liesIn(description: string, town: { city_name: string; state_name: string }) {
  const [, state, city] = description.split(/, ?/).reverse()
  if (city === undefined) return null
  // Older listings have the zip code after the state.
  return state?.replace(/ \d{5}$/, '') === town.state_name && squeezed(city) === squeezed(town.city_name)
}

/** "3A - 12 Main St, Springfield, IL, USA - 62701". Empty without an address. */
export const addressLine = (apartment: string, address: string, zipcode: string) =>
  address && addressText([[apartment, address].filter(Boolean).join(' - ')], zipcode)

/** "12 Oak St, Maplewood, NJ - 07040": the text that is sent and kept has blanks before its commas. */
export const parcelAddress = (text: string) => text.replace(/\s+,/g, ',')

interface Door<Field> {
  zipcode: [code: string, field: Field]
  /** Null until the code has been checked. */
  isServed: boolean | null
  address: [text: string, field: Field]
}

/** What a form asks of a door at which the driver stops. */
export const doorRules = <Field extends string>(door: Door<Field>): FieldRule<Field>[] => {
  const [code, zipField] = door.zipcode
  const [address, addressField] = door.address
  return [
    [code !== '', 'Please enter zipcode.', zipField],
    [code.length < 5 || door.isServed !== null, 'Please wait while the zipcode is checked.', zipField],
    [door.isServed === true, 'Please enter valid zipcode.', zipField],
    [address !== '', 'Please enter your address.', addressField],
  ]
}

/** What a form asks of the number under which the driver calls. */
export const mobileRules = <Field extends string>(mobile: string, field: Field): FieldRule<Field>[] => [
  [mobile !== '', 'Please enter your mobile number.', field],
  [mobile.length === 12, 'Invalid mobile number.', field],
  [ValidateUSPhoneNumber(mobile), 'Please check your mobile number.', field],
]
