/*
 * Prices parcels and remembers each price for the order that will use it. issueRate works out the
 * cents from weight, quantity and distance and stores them under a new id. issuedRate later finds
 * that row again, but only for the same buyer, product and quantity, so the price comes from the
 * database and not from the request. Both go through checkedAddress, which refuses an address that
 * is incomplete or belongs to someone else.
 */
import { OrdersApi } from '@/core/api/endpoints'
import type { CarrierRecord } from '@/features/product/types'
import type { ShippoRateRecord } from '@/features/purchase/types'
import { amountText } from '../../api/amountText'
import { refuse } from '../../api/answers'
import { signedIn } from '../../api/endpoints'
import { id, whole } from '../../api/fields'
import { milesBetween } from '../../maps/zipcodes'
import type { Database } from '../../storage/database'
import { visibleProduct } from '../product/productRecord'
import { carrierOf, type Product } from '../product/products'
import { checkedAddress } from './addresses'

type Parcel = Pick<CarrierRecord, 'shippo_weight' | 'shippo_mass_unit'>

/**
 * Stands in for a listing that names no weight.
 */
const unweighed: Parcel = { shippo_weight: '2', shippo_mass_unit: 'lb' }

/** In cents. */
const tariff = { base: 500, perStartedPound: 60, perFull500Miles: 100 }

/**
 * Ten pieces of 0.7 lb sent 600 miles make 700 hundredths, thus 7 pounds, and cost 500 + 7 × 60 +
 * 100 = 1020 cents.
 */
export function rateCents({ shippo_weight, shippo_mass_unit }: Parcel, quantity: number, miles: number) {
  // In whole hundredths, or else 10 times 0.7 pounds would start an eighth.
  const hundredths = Math.round(Number(shippo_weight) * 100) * quantity
  // A pound has 16 ounces, hence 1600 hundredths. Twenty ounces are 2000 / 1600 = 1.25 and count
  // as 2 pounds.
  const pounds = Math.ceil(hundredths / (shippo_mass_unit === 'oz' ? 1600 : 100))
  // Distance counts in full steps of 500 miles: 499 miles add nothing, 500 add 100 cents.
  return tariff.base + pounds * tariff.perStartedPound + Math.floor(miles / 500) * tariff.perFull500Miles
}

/** A listing's `minimum_shipping_price`: one piece, sent next door. */
export const lowestRate = (parcel: Parcel) => amountText(rateCents(parcel, 1, 0))

interface Shipment {
  /** The buyer. */
  user_id: string
  product_id: string
  quantity: number
}

/** Prices a shipment to a checked address of its buyer, and keeps the rate for the order. */
export function issueRate(
  db: Database,
  product: Pick<Product, 'product_id' | 'zipcode' | 'carrier'>,
  asked: Omit<Shipment, 'product_id'> & { buyer_object_id: string },
): ShippoRateRecord {
  const { user_id, quantity, buyer_object_id } = asked
  const { product_id, carrier } = product
  const { zip } = checkedAddress(db, user_id, buyer_object_id)
  // The parcel starts at the zip code of the listing's carrier details, or else at that of the
  // product. An unknown distance is priced as 0 miles.
  const miles = milesBetween(carrier?.shippo_zipcode || product.zipcode, zip) ?? 0
  const cents = rateCents(carrier?.shippo_weight ? carrier : unweighed, quantity, miles)
  const ids = { rate_object_id: db.newId(), shipment_id: db.newId(), buyer_object_id }
  db.insert('carrier_rate', { ...ids, user_id, product_id, quantity, cents })
  return { ...ids, rate: amountText(cents) }
}

/** The rate that was issued for just this shipment, with where it goes. Refuses the request for any other. */
export function issuedRate(db: Database, rate_object_id: string, { user_id, product_id, quantity }: Shipment) {
  // All four values must match. A rate issued for one piece can't be used to send three.
  const kept = db.get<Omit<ShippoRateRecord, 'rate'> & { cents: number }>(
    `SELECT rate_object_id, shipment_id, buyer_object_id, cents FROM carrier_rate
     WHERE rate_object_id = ? AND user_id = ? AND product_id = ? AND quantity = ?`,
    rate_object_id,
    user_id,
    product_id,
    quantity,
  )
  if (!kept) throw refuse('The shipping price is out of date. Please save your address again.')
  // The address is checked again here, and it goes along so that the caller need not look it up.
  return { ...kept, rate: amountText(kept.cents), address: checkedAddress(db, user_id, kept.buyer_object_id) }
}

export const rateEndpoints = [
  signedIn(
    OrdersApi.SHIPPO_SHIPPING_RATE,
    { quantity: whole(1, 1_000_000), product_id: id, buyer_object_id: id },
    ({ db, fields, user: { user_id } }) => {
      const product = visibleProduct(db, fields.product_id, user_id)
      return issueRate(db, { ...product, carrier: carrierOf(product) }, { ...fields, user_id })
    },
  ),
]
