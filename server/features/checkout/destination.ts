/*
 * Turns the delivery part of a purchase form into a checked destination: a tax rate, the fees that
 * the price has to include, and the columns that the order will get. There is one function for
 * each way of delivery, and all of them return the same shape, so the pricing code can treat them
 * alike. Names, places and shops that don't fit are refused by throwing. Door to door is the one
 * way that also stores something, since the order needs the id of its delivery.
 */
import {
  checkYourAddress,
  choosePickUp,
  cityIn,
  deliveryKindOf,
  shippingAddressOf,
} from '@/features/checkout/rules/destination'
import { areSameTimes } from '@/features/delivery/rules/timings'
import { homeDelivery, homeDeliveryPrice, needsRate } from '@/features/product/rules/deliveryMethods'
import type { ProductDetails } from '@/features/product/types'
import { toCents } from '@/toolkit/rules/money'
import { amountText } from '../../api/amountText'
import { refuse } from '../../api/answers'
import { findZip } from '../../maps/zipcodes'
import { cancelFee } from '../delivery/cancelFee'
import { checkedTimings } from '../delivery/checkRequest'
import { addDelivery, findDelivery } from '../delivery/deliveries'
import { salesTaxAt } from '../delivery/salesTax'
import { checkDoorToDoor } from '../doorToDoor/checkDoorToDoor'
import type { StoredOrder } from '../orders/orders'
import { findProduct } from '../product/products'
import { deliveryChargeFor } from '../shell/settings'
import { issuedRate } from '../shipping/rates'
import { notServed, shopsServing } from '../shipping/shops'
import type { PurchaseContext } from './purchaseShape'
import type { Terms } from './terms'

/** Where a purchase goes, checked, and what that adds to its price. */
export interface Destination {
  /** In percent. */
  tax: string
  /** In dollars, as `checkoutAmounts` takes them. */
  fees?: { rate?: string; deliveryAmount?: string; charges_per_mile?: string; changeFee?: string }
  /**
   * Partial, because each way of delivery fills in only its own columns; the pricing code adds the
   * rest.
   */
  order: Partial<Terms['order']>
  shipping?: Terms['shipping']
}

/**
 * Only a shop listed on this product is accepted, and the tax is that shop's own. No fees are
 * returned here.
 */
export function pickUp({ fields }: PurchaseContext, product: ProductDetails): Destination {
  const vendor = product.vendors.find(({ vendor_id }) => vendor_id === fields.vendor_id)
  if (!vendor) throw refuse(choosePickUp)
  return { tax: vendor.sales_tax, order: { vendor_id: vendor.vendor_id } }
}

/**
 * Builds a parcel's address from the form for products that need no issued rate. The second street
 * line may stay empty; name, first line and a known zip code may not.
 */
function typedAddress({ fields }: PurchaseContext) {
  const { shipping_name: name, shipping_address1: street1, shipping_address2: street2 } = fields
  const place = findZip(fields.shipping_zipcode)
  if (!name || !street1 || !place) throw refuse(checkYourAddress)
  // State and zip come from the zip code lookup, not from what was typed, so the address agrees
  // with the place that is taxed.
  const { zip, state } = place
  // A zip code can serve more towns than the one that it is named after.
  const city = cityIn(fields.shipping_address, { state, zipcode: zip }) ?? place.city
  return { name, street1, street2, city, state, zip }
}

/** A carrier's parcel goes to the address that its rate was issued for. */
export function shipping(context: PurchaseContext, product: ProductDetails): Destination {
  const { db, fields, user } = context
  const shipment = { user_id: user.user_id, product_id: product.product_id, quantity: fields.quantity }
  // The rate is looked up together with the user, the product and the quantity, so the form
  // supplies only its id and never an amount.
  const issued = needsRate(product) ? issuedRate(db, fields.rate_object_id ?? '', shipment) : undefined
  // With an issued rate, the address fields of the form are not read at all; the address kept with
  // the rate replaces them.
  const { name, street1, street2, city, state, zip } = issued?.address ?? typedAddress(context)
  return {
    tax: salesTaxAt(zip),
    fees: { rate: issued?.rate },
    order: {
      name,
      shipping_address: shippingAddressOf({ addressLine1: street1, addressLine2: street2, city, state, zipcode: zip }),
      rate_object_id: issued?.rate_object_id ?? '',
    },
    shipping: { shipping_name: name, shipping_address1: street1, shipping_address2: street2, shipping_zipcode: zip },
  }
}

/** From a shop or by truck. `listPrice` is what the items cost in the listing, in cents: from some amount on it is free. */
export function deliveredHome(
  { db, fields }: PurchaseContext,
  product: ProductDetails,
  listPrice: number,
): Destination {
  const { home_delivery_name, home_delivery_location, home_delivery_zipcode } = fields
  if (!home_delivery_name || !home_delivery_location) throw refuse(checkYourAddress)
  // Either the word 'truck' or the ids of the product's own shops, which tells the search where to
  // look for a shop that serves the zip code.
  const among = homeDelivery(product)?.by === 'truck' ? 'truck' : product.vendors.map(({ vendor_id }) => vendor_id)
  const shops = shopsServing(db, home_delivery_zipcode, among)
  const shop = shops.find(({ vendor_id }) => vendor_id === fields.vendor_id)
  // Two different refusals: some shop serves this zip code but not the one in the form, or none
  // does. The buyer can cure the first by loading the price again.
  if (!shop)
    throw shops.length ? refuse('Another shop delivers this now. Please check the price and try again.') : notServed()
  // The charge is worked out from the listing's amount, so a lower offered price doesn't change
  // which charge applies.
  const deliveryAmount = homeDeliveryPrice(product, deliveryChargeFor(listPrice))
  // Compares text, so only exactly '0' counts as free. The order then stores '1' and a null
  // charge; otherwise it stores '0' and the charge in cents.
  const isFree = deliveryAmount === '0'
  return {
    tax: shop.sales_tax,
    fees: { deliveryAmount },
    order: {
      vendor_id: shop.vendor_id,
      home_delivery: deliveryKindOf(product),
      home_delivery_name,
      home_delivery_location,
      home_delivery_zipcode,
      home_delivery_free: isFree ? '1' : '0',
      home_delivery_charge: isFree ? null : toCents(Number(deliveryAmount)),
    },
  }
}

/** By one of our drivers; the request is kept at once. Moving the times of the order that it replaces may cost a fee. */
export function doorToDoor(context: PurchaseContext, product: ProductDetails, replaced?: StoredOrder): Destination {
  const { db, fields } = context
  const before = findDelivery(db, replaced?.delivery_id)
  // The times of the replaced delivery are passed along to the check, and are undefined when there
  // is none.
  const timings = checkedTimings(db, fields.d2d_timings, before?.timings)
  const request = checkDoorToDoor(context, findProduct(db, product.product_id)!, timings)
  // True only when there is an earlier order with a delivery and its times differ from the new
  // ones. A change of address alone leaves it false, and so costs no change fee.
  const movesTimes = replaced && before && !areSameTimes(before.timings, request.timings, Date.now())
  const delivery_change_fee = movesTimes ? cancelFee(before, replaced.order_status) : 0
  // The drop-off's zip code decides the tax. The change fee goes two ways: as dollars into the
  // price, and in cents onto the stored delivery.
  return {
    tax: salesTaxAt(request.dropoff.zipcode),
    fees: { charges_per_mile: amountText(request.charge_cents), changeFee: amountText(delivery_change_fee) },
    order: { home_delivery: deliveryKindOf(product), delivery_id: addDelivery(db, request, { delivery_change_fee }) },
  }
}
