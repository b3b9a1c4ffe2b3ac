import type { ZipcodePlace } from '@/features/accounts/types'
import { addressText } from '@/toolkit/rules/addressText'
import { givenText } from '@/toolkit/rules/presence'
import type { PostalAddress, ShippoAddress, ShippoAddressRecord } from '../types'

/** A zip code without its extension: "07040-1234" is "07040". */
export const fiveDigits = (zip: string) => zip.split('-')[0] ?? ''

/** An accepted address, as a form's fields hold it. */
export const postalAddressOf = ({ name, street1, street2, city, state, zip }: ShippoAddressRecord) => ({
  name,
  addressLine1: street1,
  addressLine2: givenText(street2),
  city,
  state,
  zipcode: fiveDigits(zip),
})

/** "12 Oak St, Apt 2, Maplewood, NJ" */
export const locationOf = ({ addressLine1, addressLine2, city, state }: PostalAddress) =>
  addressText([addressLine1, addressLine2, city, state])

/** "12 Oak St, Apt 2, Maplewood, NJ - 07040" */
export const addressLineOf = (record: ShippoAddressRecord) =>
  addressText([locationOf(postalAddressOf(record))], fiveDigits(record.zip))

const plain = (text: string | null | undefined) => givenText(text).trim().toLowerCase()

/** Whether the carriers know an address just as it was entered. The name takes no part. */
export function isSameAddress(entered: ShippoAddress, checked: ShippoAddressRecord) {
  const pairs = [
    [entered.shippo_street1, checked.street1],
    [entered.shippo_street2, checked.street2],
    [entered.shippo_city, checked.city],
    [entered.shippo_state, checked.state],
    [fiveDigits(entered.shippo_zipcode), fiveDigits(checked.zip)],
    [entered.shippo_country, checked.country],
  ]
  return checked.is_complete && pairs.every(([one, other]) => plain(one) === plain(other))
}

/** What follows from a zip code, or from none. */
export const placeFields = (place: ZipcodePlace | null) => ({
  isZipcodeVerified: place !== null,
  city: place?.city_name ?? null,
  state: place?.state_name ?? '',
  stateId: place?.state_id ?? null,
  tax: place?.sales_tax ?? '',
})
