import type { ParcelRecord } from '@/features/listing/types'

/**
 * The position gives the parcel_id, so 'Small box' is '2'. Add sizes at the end, or ids already
 * saved name another box.
 */
const sizes = [
  ['Padded envelope', 12, 9, 1],
  ['Small box', 10, 8, 6],
  ['Medium box', 14, 12, 10],
  ['Large box', 20, 16, 14],
] as const

/** The sizes that our carrier takes. */
export const parcels: ParcelRecord[] = sizes.map(([parcel_name, length, width, height], index) => ({
  parcel_id: String(index + 1),
  parcel_name,
  length: String(length),
  width: String(width),
  height: String(height),
  distance_unit: 'in',
}))
