/*
 * Builds the full record of a product page and answers the requests for it. A request first passes
 * `visibleProduct`, which ends it if the viewer may not see the listing. The record then starts
 * from the row that lists use and adds media, seller, attributes, commission and delivery. Who is
 * asking decides which address goes in: the owner gets the stored one, others only the town. Other
 * code that needs a listing checked for a viewer, such as the wishlist and the view count, uses
 * the same `visibleProduct`.
 */
import { productApi } from '@/core/api/endpoints'
import type { AttributeValue, ProductRecord } from '@/features/product/types'
import { commissionFields } from '@/features/purchase/rules/commission'
import { parseJSONList } from '@/toolkit/rules/json'
import { anyone } from '../../api/endpoints'
import { id, unread } from '../../api/fields'
import { shareLink } from '../../http/shareLink'
import { findPlace, placeId, townOf } from '../../maps/places'
import type { Database } from '../../storage/database'
import { day, timeOf } from '../../time'
import { visibleRow } from '../content/canSee'
import { mediaFields, noteMediaShown } from '../content/media'
import { scheduleOf } from '../content/schedule'
import { pickUpTown } from '../delivery/pickUpTown'
import { vendorRecords } from '../delivery/vendors'
import { sellerProfile } from '../people/sellerProfile'
import { settingsOf } from '../shell/settings'
import { attributeName, conditionName, conditions } from './categoryTree'
import { commissionBands } from './commission'
import { carrierOf, productRow, type StoredProduct } from './products'

/**
 * Counts whole days, rounded down: 36 hours give 1. A stamp slightly ahead of the clock gives 0,
 * not -1.
 */
const daysSince = (stamp: string) => Math.max(0, Math.floor((Date.now() - timeOf(stamp)) / day))

/** A range is kept as "3;8". */
const readableValue = ({ value_id, value }: AttributeValue) =>
  value_id ? value : [...new Set(value.split(';'))].join(' to ')

/**
 * Works out the commission on the product's own price, not on that of a variant. Fields that the
 * matching band doesn't have become empty text, so the record has all three in any case.
 */
function commissionOf({ price }: StoredProduct) {
  const { comm_type = '', comm_per = '', commission = '' } = commissionFields(Number(price), commissionBands)
  return { commission_type: comm_type, commission_percentage: comm_per, commission_amount: commission }
}

/** Where a parcel leaves from and a driver calls: the seller's home, and how to get in. */
function sellersAddress(product: StoredProduct) {
  // Only for the owner: these fields go out exactly as they are stored, the street and the way in
  // included.
  const { d2d_address, d2d_place_id, d2d_apartment_no, d2d_description } = product
  return { shippoDetail: carrierOf(product), d2d_address, d2d_place_id, d2d_apartment_no, d2d_description }
}

/** The seller's address as everybody is told it. */
function sellersTown(product: StoredProduct) {
  // Undefined when the listing has no parcel data. `shippoDetail` then stays undefined too.
  const carrier = carrierOf(product)
  const town = pickUpTown(product)
  // Looks up the town's text, not the stored place id, so the id given out belongs to the town.
  // "Millburn, NJ 07041" leads to the place of that town. Without a stored id, or when no place is
  // found, the id is empty.
  const place = product.d2d_place_id && findPlace(town)
  // Fields are picked one by one, so something added to the carrier record later stays private
  // until it is named here. The keys match those of `sellersAddress`, and the app finds the same
  // fields for every viewer.
  return {
    shippoDetail: carrier && {
      minimum_shipping_price: carrier.minimum_shipping_price,
      shippo_city: carrier.shippo_city,
      shippo_state: carrier.shippo_state,
    },
    d2d_address: town,
    d2d_place_id: place ? placeId(place) : '',
    d2d_apartment_no: '',
    d2d_description: '',
  }
}

/** A product as its page has it. Only its owner is told the street; an order adds `pickUpFields` where it must. */
export function productRecord(db: Database, product: StoredProduct, viewerId?: string): ProductRecord {
  // The list row calls the id `prodict_id`. The page's record has `product_id` instead, so the
  // former is taken out here.
  const { prodict_id: _, ...row } = productRow(product, vendorRecords(db))
  const attributes = parseJSONList<AttributeValue>(product.sub_attribute)
  // Can be undefined, which is why `follow` below falls back to '0'.
  const seller = sellerProfile(db, product.user_id, viewerId)
  // The order matters, as later keys replace earlier ones. `row` comes first because the page
  // gives two of its names another meaning: `image` becomes the whole list of pictures, not the
  // first one, and `shipping` the flat price, not the `ship_nationwise` flag. A condition that is
  // false spreads to nothing, so `paidDetails` is there only for an owner who has paid a fee.
  return {
    ...row,
    ...mediaFields(product.media, product.video_thumbs),
    ...(viewerId === product.user_id ? sellersAddress(product) : sellersTown(product)),
    ...(viewerId === product.user_id && product.paid_id !== '' && { paidDetails: { id: product.paid_id } }),
    product_id: product.product_id,
    user_id: product.user_id,
    image: row.path_images,
    description: product.description,
    product_tags: product.tags,
    pro_condition_id: product.pro_condition_id,
    pro_condition_name: conditionName(product.pro_condition_id),
    attribute: attributes.map(({ filter_id }) => attributeName(filter_id)),
    subattribute: attributes.map(readableValue),
    sub_attribute: product.sub_attribute,
    location: product.location || townOf(product.zipcode),
    posted_ago: String(daysSince(product.created_at)),
    sharable_link: shareLink('product', product.product_id),
    sellerProfile: seller,
    follow: seller?.follow ?? '0',
    update_app: '0',
    phase: product.phase,
    offers: product.min_offer_amount ? '1' : '0',
    min_offer_amount: product.min_offer_amount,
    new_commission: JSON.stringify(commissionBands),
    ...commissionOf(product),
    dropoff_fee: settingsOf(db).dropOffFee ?? '',

    ship_nationwise: product.ship_nationwise,
    shipping: product.shipping,
    shipping_free: product.shipping_free,
    truck_delivery: product.truck_delivery,
    delivery_price: product.delivery_price,
    vicinora_d_to_d: product.vicinora_d_to_d,
    car_delivery_price: product.car_delivery_price,
    d2d_preferred_timing: product.d2d_preferred_timing,
    d2d_options: product.d2d_options,
    helper_allowed: product.helper_allowed,
    ...(product.max_order_d2d && { max_order_d2d: product.max_order_d2d }),

    ...scheduleOf(product),
  }
}

/** A listing that this viewer may see. Refuses the request for any other. */
export const visibleProduct = (db: Database, product_id: string, viewerId?: string) =>
  visibleRow<StoredProduct>(db, 'product', product_id, viewerId)

export const recordEndpoints = [
  anyone(productApi.PRODUCT_CONDITION, {}, () => conditions),

  anyone(productApi.PRODUCT_DETAIL, { product_id: id, ...unread('app_version') }, (context) => {
    // The context is kept whole because `noteMediaShown` needs it.
    const { db, fields, user } = context
    // Has to come first: it throws for a listing that the viewer may not see, and neither the
    // media note nor the record is made then.
    const product = visibleProduct(db, fields.product_id, user?.user_id)
    noteMediaShown(context, 'product', product.product_id, product.user_id)
    return productRecord(db, product, user?.user_id)
  }),
]
