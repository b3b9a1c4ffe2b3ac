/*
 * Gives demo sellers a home that the maps can find, and turns it into the sender of a parcel or
 * the door for a pickup. Both go through homeOf, so a seller's two addresses agree.
 */
import type { CarrierRecord } from '@/features/product/types'
import { addressText, findPlace, placeId } from '../../../maps/places'
import { people, type Neighbour } from '../../accounts/demoPeople'

const streets: Partial<Record<Neighbour, string>> = {
  theo: '27 Oak Rd',
  amara: '18 Baker St',
  ingrid: '5 Orchard Ln',
  marta: '140 Millburn Ave',
  priya: '61 Walnut St',
  henry: '909 Chestnut St',
  jonas: '33 Highland Ave',
  nadia: '12 Church St',
}

export function homeOf(seller: Neighbour) {
  const { user_id, zipcode } = people[seller]
  // A neighbour without an entry above gets a street from the user id: id 12 would live at 12 Main
  // St.
  const street = streets[seller] ?? `${user_id} Main St`
  const place = findPlace(`${street} ${zipcode}`)
  // An address that the maps don't know stops the caller here, before a listing gets half an
  // address.
  if (!place) throw new Error(`${seller} lives nowhere.`)
  return { street, place }
}

/** A parcel of two pounds from a seller's home. */
export function parcelFrom(seller: Neighbour): CarrierRecord {
  const { street, place } = homeOf(seller)
  return {
    minimum_shipping_price: '6.20',
    shippo_name: people[seller].first_name,
    shippo_street1: street,
    shippo_street2: '',
    shippo_city: place.zip.city,
    shippo_state: place.zip.state,
    shippo_zipcode: place.zip.zip,
    shippo_weight: '2',
    shippo_mass_unit: 'lb',
    parcel_id: '2',
    object_id: `home-${people[seller].user_id}`,
  }
}

/** Where a driver calls for a seller's listing. */
export function doorOf(seller: Neighbour) {
  const { place } = homeOf(seller)
  return { d2d_address: addressText(place), d2d_place_id: placeId(place) }
}
