import { check } from '../../api/check'
import type { Values } from '../../api/field'
import { choice, text } from '../../api/fields'
import { checkedOptions, requireInTown } from '../delivery/checkRequest'
import { selection } from '../delivery/requestFields'
import { isServed } from '../delivery/servedArea'

/** Where and when a driver collects a listing. */
export const pickUpShape = {
  d2d_address: text(300).or(''),
  d2d_apartment_no: text(50).or(''),
  d2d_place_id: text(500).or(''),
  d2d_options: selection,
  d2d_preferred_timing: choice('1', '2', '3').or('1'),
  d2d_description: text(5000).or(''),
}

/** The product's columns for those fields, if drivers come to this zip code and the address lies in it. */
export function pickUpFrom(fields: Values<typeof pickUpShape>, zipcode: string) {
  const { d2d_address, d2d_apartment_no, d2d_place_id, d2d_preferred_timing, d2d_description } = fields
  check([
    [isServed(zipcode), 'We do not deliver from your area.'],
    [d2d_address !== '' && d2d_place_id !== '', 'Please enter your address.'],
  ])
  requireInTown(d2d_address, zipcode)
  // They go into the buyer's charge.
  const options = checkedOptions(fields.d2d_options)
  const d2d_options = options.length ? JSON.stringify(options) : ''
  return { d2d_address, d2d_apartment_no, d2d_place_id, d2d_options, d2d_preferred_timing, d2d_description }
}
