import { readSeller } from '@/features/people/readSeller'
import { parseJSONList } from '@/toolkit/rules/json'
import { mediaOf } from '@/toolkit/rules/media'
import { isOn, NullUndefined } from '@/toolkit/rules/presence'
import { readOldVariants, readVariants } from './rules/variants'
import type { CommissionBand, Product, ProductDetails, ProductRecord, ProductRow, VendorRecord } from './types'

const textOf = (value: string | undefined) => String(value ?? '')

/** A product as the server sends it, in a list or alone, as a plain record. Null if it has no id. */
export function readProduct(row: Partial<Omit<ProductRow, 'image'>> & { image?: unknown }): Product | null {
  const id = row.product_id || row.prodict_id
  if (!id) return null
  return {
    product_id: String(id),
    user_id: textOf(row.user_id),
    name: textOf(row.name),
    price: textOf(row.price),
    quantity: textOf(row.quantity),
    product_status: textOf(row.product_status),
    variants: readVariants(row),
    media: mediaOf(row),
  }
}

const areas: Record<string, ProductDetails['ships']> = { 1: 'nationwide', 2: 'locally' }

const drivers: Record<string, ProductDetails['driver']> = { 1: 'van', 2: 'car' }

/** A list's row knows the driver too. */
export const readDriver = ({ vicinora_d_to_d }: { vicinora_d_to_d?: string }) => drivers[vicinora_d_to_d ?? ''] ?? null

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
    seller: sellerProfile ? readSeller({ ...sellerProfile, follow: follow ?? sellerProfile.follow }) : null,
    description: textOf(record.description),
    category_name: textOf(record.category_name),
    pro_condition_name: textOf(record.pro_condition_name),
    attributes: attributesOf(record),
    posted_ago: textOf(record.posted_ago),
    location: textOf(record.location),
    sharable_link: record.sharable_link || null,
    needsNewerApp: isOn(record.update_app),
    phase: textOf(record.phase),
    oldVariants: readOldVariants(record),
    min_offer_amount: textOf(record.min_offer_amount),
    commissionBands: parseJSONList<CommissionBand>(record.new_commission),

    ships: areas[textOf(record.ship_nationwise)] ?? null,
    shipping: textOf(record.shipping),
    shipsFree: isOn(record.shipping_free),
    shippoDetail: NullUndefined(record.shippoDetail) ? record.shippoDetail : null,
    vendors: isOn(record.dropoff) ? parseJSONList<VendorRecord>(record.dropoff_location).filter(Boolean) : [],
    dropoff_fee: textOf(record.dropoff_fee),
    commission_type: textOf(record.commission_type),
    commission_percentage: textOf(record.commission_percentage),
    commission_amount: textOf(record.commission_amount),
    goesByTruck: isOn(record.truck_delivery),
    delivery_price: textOf(record.delivery_price),
    driver: readDriver(record),
    car_delivery_price: textOf(record.car_delivery_price),
    d2d_address: textOf(record.d2d_address),
    d2d_place_id: textOf(record.d2d_place_id),
    d2d_apartment_no: textOf(record.d2d_apartment_no),
    d2d_description: textOf(record.d2d_description),
    d2d_preferred_timing: textOf(record.d2d_preferred_timing),
    d2d_options: textOf(record.d2d_options),
    allowsTwoHelpers: isOn(record.helper_allowed),
    max_order_d2d: record.max_order_d2d || undefined,
    zipcode: textOf(record.zipcode),
  }
}
