/*
 * Stores the addresses people enter and hands them out again for shipping. keepAddress decides
 * whether an address is complete, optionally rewrites it in the carriers' form, and stores it
 * either way. checkedAddress later gives out only complete ones, and only to their owner, so an
 * incomplete entry does no more than fail at that point.
 */
import { createHash } from 'node:crypto'
import { productApi } from '@/core/api/endpoints'
import { configVicinora } from '@/core/config'
import { checkYourAddress } from '@/features/checkout/rules/destination'
import { longestAddressLine } from '@/features/shipping/rules/addressRules'
import { fiveDigits } from '@/features/shipping/rules/addresses'
import type { ShippoAddressRecord } from '@/features/shipping/types'
import { refuse } from '../../api/answers'
import { signedIn } from '../../api/endpoints'
import { flag, text, unread } from '../../api/fields'
import { shortStreet } from '../../maps/shortStreet'
import { findZip, type Zip } from '../../maps/zipcodes'
import type { Database } from '../../storage/database'

export type Address = Required<Omit<ShippoAddressRecord, 'object_id' | 'is_complete'>>

/** The same house always has the same four digits. */
function extensionOf(street: string) {
  // Lower case first, so that "12 Elm St" and "12 ELM ST" get the same digits.
  const digest = createHash('sha256').update(street.toLowerCase()).digest()
  // The remainder runs from 0 to 8999, so the result has four digits without a leading zero. A
  // number of 20,000 leaves 2000 and gives 3000.
  return 1000 + (digest.readUInt32BE() % 9000)
}

/** An address as the carriers write it. */
function corrected(address: Address, { zip, city, state }: Zip): Address {
  // The extension is taken from the shortened street, so spellings that shorten to the same text
  // share one zip code.
  const street1 = shortStreet(address.street1)
  return { ...address, street1, city, state, zip: `${zip}-${extensionOf(street1)}` }
}

/** Keeps an address for its owner. The carriers find it if its zip code exists and it has a house number. */
export function keepAddress(db: Database, user_id: string, entered: Address, { corrects }: { corrects: boolean }) {
  const place = findZip(fiveDigits(entered.zip))
  // The street must begin with a digit, and more text must follow after a space: "12B Elm St"
  // passes, "Elm St 12" and a bare "12" do not.
  const is_complete = place !== undefined && /^\d\S*\s+\S/.test(entered.street1)
  const record = {
    object_id: db.newId(),
    is_complete,
    ...(corrects && is_complete ? corrected(entered, place) : entered),
  }
  db.insert('carrier_address', { ...record, user_id })
  return record
}

/** A complete address of this owner, its `zip` without the extension. Refuses the request for any other. */
export function checkedAddress(db: Database, ownerId: string, object_id: string): Address {
  const address = db.get<Address>(
    `SELECT name, street1, street2, city, state, zip, country FROM carrier_address
     WHERE object_id = ? AND user_id = ? AND is_complete`,
    object_id,
    ownerId,
  )
  if (!address) throw refuse(checkYourAddress)
  return { ...address, zip: fiveDigits(address.zip) }
}

/**
 * Empty lines are accepted here, so a half-filled form is stored as incomplete instead of being
 * turned away.
 */
const line = text(longestAddressLine).or('')

export const addressEndpoints = [
  signedIn(
    productApi.SHIPPO_VERIFY_ADDRESS,
    {
      shippo_name: line,
      shippo_street1: line,
      shippo_street2: line,
      shippo_city: line,
      shippo_state: line,
      shippo_zipcode: text(10).or(''),
      validate: flag,
      ...unread('shippo_country', 'shippo_email'),
    },
    ({ db, fields, user }) => {
      const entered = {
        name: fields.shippo_name,
        street1: fields.shippo_street1,
        street2: fields.shippo_street2,
        city: fields.shippo_city,
        state: fields.shippo_state,
        zip: fields.shippo_zipcode,
        country: configVicinora.shippo_country,
      }
      return keepAddress(db, user.user_id, entered, { corrects: fields.validate })
    },
  ),
]
