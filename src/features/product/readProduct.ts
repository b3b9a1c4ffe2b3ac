import { readSeller } from '@/features/people/readSeller'
import { parseJSONList } from '@/toolkit/rules/json'
import { mediaOf } from '@/toolkit/rules/media'
import { nameOf } from '@/toolkit/rules/nameOf'
import { givenText, givenTexts, isOn, isGiven } from '@/toolkit/rules/presence'
import { readOldVariants, readVariants } from './rules/variants'
import {
  plainDetails,
  type CommissionBand,
  type Product,
  type ProductDetails,
  type ProductRecord,
  type ProductRow,
  type VendorRecord,
} from './types'

const textOf = (value: string | undefined) => String(value ?? '')

/** A product as the server sends it, in a list or alone, as a plain record. Null if it has no id. */
export function readProduct(row: Partial<Omit<ProductRow, 'image'>> & { image?: unknown }): Product | null {
  const id = row.product_id || row.prodict_id
  if (!id) return null
  return {
    product_id: id,
    user_id: textOf(row.user_id),
    name: textOf(row.name),
    price: textOf(row.price),
    quantity: textOf(row.quantity),
    product_status: textOf(row.product_status),
    variants: readVariants(row),
    media: mediaOf(row),
  }
}

/** A list's row knows the driver too. */
export const readDriver = ({ vicinora_d_to_d }: { vicinora_d_to_d?: string }) =>
  nameOf({ van: '1', car: '2' }, vicinora_d_to_d) ?? null

function attributesOf({ attribute: names, subattribute: values }: Partial<ProductRecord>) {
  if (!Array.isArray(names) || !Array.isArray(values)) return []
  return names.map((name, place) => ({ name, value: textOf(values[place]) })).filter(({ name, value }) => name && value)
}

/** The same for the whole record, which a product's page gets. */
export function readProductDetails(record: Partial<ProductRecord>): ProductDetails | null {
  const product = readProduct(record)
  if (!product) return null
  const { sellerProfile, follow } = record
  return {
    ...product,
    ...givenTexts(record, plainDetails),
    // As a number, it comes without the zero at its end.
    phase: givenText(record.phase).replace(/^\d+$/, '$&.0'),
    seller: sellerProfile ? readSeller({ ...sellerProfile, follow: follow ?? sellerProfile.follow }) : null,
    attributes: attributesOf(record),
    sharable_link: record.sharable_link || null,
    needsNewerApp: isOn(record.update_app),
    oldVariants: readOldVariants(record),
    commissionBands: parseJSONList<CommissionBand>(record.new_commission),

    ships: nameOf({ nationwide: '1', locally: '2' }, record.ship_nationwise) ?? null,
    shipsFree: isOn(record.shipping_free),
    shippoDetail: isGiven(record.shippoDetail) ? record.shippoDetail : null,
    vendors: isOn(record.dropoff) ? parseJSONList<VendorRecord>(record.dropoff_location).filter(Boolean) : [],
    goesByTruck: isOn(record.truck_delivery),
    driver: readDriver(record),
    allowsTwoHelpers: isOn(record.helper_allowed),
    max_order_d2d: record.max_order_d2d || undefined,
  }
}
