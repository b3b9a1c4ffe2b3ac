/*
 * Turns a listing or a bare door, together with the asker's wishes, into a full DeliveryRequest
 * with way, charge and no-show fees. The way is measured first, because the charge for a van
 * builds on its miles. A delivery by car skips that sum: it takes the listing's own price, and its
 * no-show fees come from the car settings.
 */
import { readSelection } from '@/features/delivery/rules/options'
import { toCents } from '@/toolkit/rules/money'
import type { Database } from '../../storage/database'
import { settingsOf } from '../shell/settings'
import { deliveryCharge, measureMiles } from './charge'
import type { DeliveryRequest, Door } from './deliveries'
import { pickUpTown } from './pickUpTown'

/** What a delivery takes from a listing. */
type Listing = Record<
  | 'product_id'
  | 'user_id'
  | 'zipcode'
  | 'vicinora_d_to_d'
  | 'car_delivery_price'
  | 'd2d_address'
  | 'd2d_place_id'
  | 'd2d_apartment_no'
  | 'd2d_description'
  | 'd2d_options',
  string
>

/** What is up to the one who asks. */
type Wishes = Pick<
  DeliveryRequest,
  'buyer_id' | 'dropoff' | 'buyer_mobile' | 'helper_option' | 'helpers' | 'items' | 'timings'
>

const centsOf = (amount: string | undefined) => toCents(Number(amount))

const sellersDoor = (product: Listing): Door => ({
  address: product.d2d_address,
  place_id: product.d2d_place_id,
  apartment_no: product.d2d_apartment_no,
  zipcode: product.zipcode,
  description: product.d2d_description,
  options: readSelection(product.d2d_options),
})

/** Measures and prices a delivery: of a product from its seller, or on demand from any door. */
export function priceRequest(db: Database, from: Listing | Door, wishes: Wishes): DeliveryRequest {
  // A listing is told from a door by its product_id key. For a door, product stays undefined, so
  // isByCar is false and both seller_id and product_id become null.
  const [product, pickup] = 'product_id' in from ? [from, sellersDoor(from)] : [undefined, from]
  const isByCar = product?.vicinora_d_to_d === '2'
  // For a listing the way starts at its town, while a request on demand is measured from the full
  // pickup address.
  const miles = measureMiles(product ? pickUpTown(product) : pickup.address, wishes.dropoff.address)
  const options = [...pickup.options, ...wishes.dropoff.options]
  const load = { miles: Number(miles), helpers: Number(wishes.helpers), items: wishes.items, options }
  const settings = settingsOf(db)
  return {
    ...wishes,
    seller_id: product?.user_id ?? null,
    product_id: product?.product_id ?? null,
    isByCar,
    pickup,
    miles,
    charge_cents: isByCar ? centsOf(product.car_delivery_price) : deliveryCharge(db, load),
    noShowFee: {
      buyer: centsOf(isByCar ? settings.car_buyer_not_available : settings.buyer_not_available),
      seller: centsOf(isByCar ? settings.car_seller_not_available : settings.seller_not_available),
    },
  }
}
