import { addressText } from '@/toolkit/rules/addressText'
import type { ParcelRecord, ShipFrom } from '../types'

/** "27 Oak Rd Apt 2, Maplewood, NJ - 07040" */
export const shipFromLine = ({ addressLine1, addressLine2, city, state, zipcode }: ShipFrom) =>
  addressText([[addressLine1, addressLine2].join(' '), city, state], zipcode)

/** `12" x 9" x 4" in` */
export const parcelSize = ({ length, width, height, distance_unit }: ParcelRecord) =>
  `${length}" x ${width}" x ${height}" ${distance_unit}`
