import { configVicinora } from '@/core/config'
import { shippoAddressGet } from '../requests'
import { fiveDigits, isSameAddress } from '../rules/addresses'
import type { PostalAddress, ShippoAddress, ShippoAddressRecord } from '../types'

/** What the carriers make of an address. A look-up that failed leaves its record out. */
export interface Findings {
  /** As it was typed. */
  entered: ShippoAddressRecord | null
  /** As the carriers write it, if they found it. */
  matching: ShippoAddressRecord | null
  /** The carriers have said that they can't find it. */
  isInvalid: boolean
  /** The two are the same, so there is nothing to choose. */
  isSame: boolean
}

/** Registers an address twice: checked, and as it stands. Null if nothing could be asked, which has been told. */
export async function lookUpAddress(address: PostalAddress, email: string): Promise<Findings | null> {
  const fields: ShippoAddress = {
    shippo_name: address.name,
    shippo_street1: address.addressLine1,
    shippo_street2: address.addressLine2,
    shippo_city: address.city ?? '',
    shippo_state: address.state,
    shippo_zipcode: fiveDigits(address.zipcode),
    shippo_country: configVicinora.shippo_country,
    shippo_email: email,
  }
  const first = await shippoAddressGet({ ...fields, validate: '1' })
  if (!first.sent || first.failure === 'expired' || first.failure === 'overtaken') return null
  const second = await shippoAddressGet({ ...fields, validate: '0' })

  const checked = first.ok ? first.data : null
  return {
    entered: second.ok ? second.data : null,
    matching: checked?.is_complete ? checked : null,
    isInvalid: checked !== null && !checked.is_complete,
    isSame: checked !== null && isSameAddress(fields, checked),
  }
}
