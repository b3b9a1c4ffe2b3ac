/*
 * Turns a buyer's form into a checked and priced DeliveryRequest for one product. The seller's zip
 * code, the drop-off door, the mobile number and the load are checked in that order, and
 * priceRequest is reached only once none of them has thrown. Whether the product goes by car
 * decides how much of the form counts. Nothing is stored here.
 */
import { mobileRules } from '@/features/delivery/rules/addresses'
import { helperChoices } from '@/features/delivery/rules/helpers'
import { productAsItem } from '@/features/delivery/rules/items'
import { check } from '../../api/check'
import type { SignedInContext } from '../../api/endpoints'
import { json, list, text, unread } from '../../api/fields'
import { checkedDoor, checkedHelpers, checkedItems } from '../delivery/checkRequest'
import type { DeliveryRequest, Timing } from '../delivery/deliveries'
import { priceRequest } from '../delivery/priceRequest'
import { itemList, itemPhotos, note, selection, timing } from '../delivery/requestFields'
import { requireServed } from '../delivery/servedArea'
import type { Product } from '../product/products'

/** What a buyer's request for a driver adds to a form. All of it may be left out. */
export const doorToDoorShape = {
  d2d_buyer_zipcode: text(10).or(''),
  d2d_address: text(300).or(''),
  d2d_place_id: text(500).or(''),
  dropoff_apartment_no: text(50).or(''),
  buyer_mobile: text(20).or(''),
  d2d_describe: note,
  d2d_options: selection,
  d2d_helper_option: text(100).or(''),
  d2d_items: itemList,
  'images[]': itemPhotos,
  d2d_timings: json(list(timing, 10)).or([]),
  // Way and price are worked out anew.
  ...unread('d2d_helpers', 'd2d_miles', 'd2d_delivery_charge', 'buyer_no_show_fee'),
}

/**
 * Names just the parts of the context that are read, so the tests can pass a plain object.
 */
type Asking = Pick<SignedInContext<typeof doorToDoorShape>, 'db' | 'fields' | 'user'>

/** Checks, measures and prices what a buyer asks for, for `addDelivery`. Its times have been checked by the caller. */
export function checkDoorToDoor({ db, fields, user }: Asking, product: Product, timings: Timing[]): DeliveryRequest {
  // priceRequest derives isByCar from the same field again. The two must agree, or a load without
  // helpers and options would be priced as one for the van.
  const isByCar = product.vicinora_d_to_d === '2'
  // This covers the seller's end; the buyer's zip code goes to checkedDoor together with the
  // address.
  requireServed(product.zipcode)
  const dropoff = checkedDoor({
    address: fields.d2d_address,
    place_id: fields.d2d_place_id,
    apartment_no: fields.dropoff_apartment_no,
    zipcode: fields.d2d_buyer_zipcode,
    description: fields.d2d_describe,
    options: isByCar ? [] : fields.d2d_options,
  })
  check(mobileRules(fields.buyer_mobile, 'buyer_mobile'))

  // By car the product is the one item, and the helpers, items and photos of the form are passed
  // over. Otherwise helper_allowed decides which helper choices are open, and max_order_d2d limits
  // the items: with '2', three sofas are refused.
  const load = isByCar
    ? { helper_option: '', helpers: '', items: [{ ...productAsItem(product.name), photo: [] }] }
    : {
        ...checkedHelpers(fields.d2d_helper_option, helperChoices(product.helper_allowed === '1')),
        items: checkedItems(fields.d2d_items, fields['images[]'], product.max_order_d2d),
      }
  return priceRequest(db, product, {
    buyer_id: user.user_id,
    dropoff,
    buyer_mobile: fields.buyer_mobile,
    ...load,
    timings,
  })
}
