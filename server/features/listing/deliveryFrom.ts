import { configVicinora } from '@/core/config'
import { noDropOffPoint, noPackageSize, takesDelivery } from '@/features/listing/rules/deliveryRules'
import { noParcel, weightRules } from '@/features/listing/rules/shipFromRules'
import type { CategoryRecord } from '@/features/marketplace/types'
import { flatShipping } from '@/features/product/rules/deliveryMethods'
import type { CarrierRecord } from '@/features/product/types'
import { refuse } from '../../api/answers'
import { check } from '../../api/check'
import type { Database } from '../../storage/database'
import { dropOffPointsOf } from '../delivery/vendors'
import type { Product } from '../product/products'
import { checkedAddress } from '../shipping/addresses'
import { lowestRate } from '../shipping/rates'
import type { ListingFields } from './listingShape'
import { parcels } from './parcels'
import { pickUpFrom } from './pickUp'

/**
 * What a form says about delivery and offers doesn't count in a category without them. Door-to-door delivery has settings of
 * its own, too, and stays with a listing that stays in its category.
 */
export function countedFields(fields: ListingFields, category: CategoryRecord, before?: Product): ListingFields {
  if (takesDelivery({ category })) return fields
  const vicinora_d_to_d = before?.category_id === category.category_id ? fields.vicinora_d_to_d : '0'
  return { ...fields, ship_nationwise: false, dropoff: false, offers: false, vicinora_d_to_d }
}

function carrierFrom(db: Database, sellerId: string, fields: ListingFields): CarrierRecord {
  const { object_id, shippo_weight, shippo_mass_unit, parcel_id } = fields
  if (!object_id) throw refuse(noPackageSize)
  const address = checkedAddress(db, sellerId, object_id)
  check([...weightRules(shippo_weight), [!parcel_id || parcels.some((one) => one.parcel_id === parcel_id), noParcel]])
  return {
    minimum_shipping_price: lowestRate({ shippo_weight, shippo_mass_unit }),
    shippo_name: address.name,
    shippo_street1: address.street1,
    shippo_street2: address.street2,
    shippo_city: address.city,
    shippo_state: address.state,
    shippo_zipcode: address.zip,
    shippo_weight,
    shippo_mass_unit,
    parcel_id,
    object_id,
  }
}

function shippingFrom(
  db: Database,
  sellerId: string,
  fields: ListingFields,
  before: Product | undefined,
): Partial<Product> {
  const none = { ship_nationwise: '0', shipping: '', shipping_free: '0', carrier: undefined }
  if (!fields.ship_nationwise) return none
  const keepsOwnCost = before && flatShipping(before) && !fields.shipping_free && !fields.object_id
  if (keepsOwnCost) return {}
  // The phase says how shipping is priced, so an older listing that is shipped anew gets today's.
  const ships = { ...none, ship_nationwise: '1', phase: configVicinora.phase }
  return fields.shipping_free
    ? { ...ships, shipping_free: '1' }
    : { ...ships, carrier: carrierFrom(db, sellerId, fields) }
}

function dropOffPoints(db: Database, sellerId: string, { dropoff, dropoff_location }: ListingFields) {
  if (!dropoff) return []
  const known = new Set(dropOffPointsOf(db, sellerId).map(({ vendor_id }) => vendor_id))
  const ids = [...new Set(dropoff_location.map(({ vendor_id }) => vendor_id))].filter((id) => known.has(id))
  if (!ids.length) throw refuse(noDropOffPoint)
  return ids
}

/** Delivery by car is ours to give and to take. */
function driverFrom(fields: ListingFields, before: Product | undefined): Partial<Product> {
  const { vicinora_d_to_d } = fields
  const isSellersChoice = vicinora_d_to_d !== undefined && before?.vicinora_d_to_d !== '2'
  // An older listing may go door to door without an address. Its buyers then ask for one.
  const keepsPickUp = before?.vicinora_d_to_d === '1' && !fields.d2d_address
  return {
    ...(isSellersChoice && { vicinora_d_to_d }),
    ...(vicinora_d_to_d === '1' && !keepsPickUp && pickUpFrom(fields, fields.zipcode)),
  }
}

/** The ways of delivery that a form can set. */
export const deliveryFrom = (db: Database, sellerId: string, fields: ListingFields, before: Product | undefined) => ({
  ...shippingFrom(db, sellerId, fields, before),
  vendor_ids: dropOffPoints(db, sellerId, fields),
  ...driverFrom(fields, before),
})
