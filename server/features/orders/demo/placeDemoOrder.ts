/*
 * Turns a demo purchase into a stored order that has been paid for. priceDemoPurchase reads the
 * product, which must be stored already, and lets checkoutAmounts work out the sums for the
 * order's columns. placeDemoOrder adds the id and the date, stores the row and charges it. Pricing
 * isn't a mere read: if the purchase goes by driver, it also stores a delivery.
 */
import { shippingAddressOf } from '@/features/checkout/rules/destination'
import { HOME_DELIVERY_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { readProductDetails } from '@/features/product/readProduct'
import { homeDeliveryPrice } from '@/features/product/rules/deliveryMethods'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { checkoutAmounts } from '@/features/purchase/rules/checkoutAmounts'
import { chosenPrice, varientOf } from '@/features/purchase/rules/choice'
import { toCents } from '@/toolkit/rules/money'
import { amountText } from '../../../api/amountText'
import type { Database } from '../../../storage/database'
import { ago, day } from '../../../time'
import { people, type Neighbour } from '../../accounts/demoPeople'
import { addDelivery, findDelivery, updateDelivery } from '../../delivery/deliveries'
import { salesTaxAt } from '../../delivery/salesTax'
import { demoRequest } from '../../product/demo/demoRequest'
import { homeOf } from '../../product/demo/sellersHomes'
import { productRecord } from '../../product/productRecord'
import { findProduct, storedProduct } from '../../product/products'
import { applyPromoCode } from '../../product/promoCodes'
import { deliveryChargeFor, settingsOf } from '../../shell/settings'
import type { Books } from '../moveOrder'
import { chargeFor } from '../orderPayments'
import { addOrder, type StoredOrder } from '../orders'
import { priceColumns } from '../priceColumns'

export interface DemoPurchase {
  order_id: string
  product_id: string
  /**
   * Fractions are allowed: 0.05 is 72 minutes ago.
   */
  daysAgo: number
  way: 'pickUp' | 'shipping' | 'home' | 'driver'
  /** Left out, it is Amara. */
  buyer?: Neighbour
  quantity?: number
  /**
   * One value for each option, in the listing's order, such as Sage and Large for Glaze and Size.
   */
  combination?: string[]
  promocode?: string
  vendor_id?: string
  /** What was offered for one piece, in dollars. */
  offerAmount?: string
}

/**
 * home and driver share an order type, so it is the home_delivery column that tells them apart.
 */
const orderTypes = {
  pickUp: ORDER_TYPE.PICKUP,
  shipping: ORDER_TYPE.SHIPPING,
  home: ORDER_TYPE.DELIVERY,
  driver: ORDER_TYPE.DELIVERY,
}

/**
 * The result is spread into an order as it is, so its keys are column names. addsHomeDelivery uses
 * it too, for a delivery that is added later.
 */
export function homeAddressOf(neighbour: Neighbour) {
  const { street, place } = homeOf(neighbour)
  return {
    home_delivery_name: people[neighbour].first_name,
    home_delivery_location: `${street}, ${place.zip.city}, ${place.zip.state}`,
    home_delivery_zipcode: place.zip.zip,
  }
}

function parcelTo(neighbour: Neighbour, rate_object_id: string) {
  const { street, place } = homeOf(neighbour)
  const { city, state, zip } = place.zip
  return {
    name: people[neighbour].first_name,
    shipping_address: shippingAddressOf({ addressLine1: street, addressLine2: '', city, state, zipcode: zip }),
    rate_object_id,
  }
}

function bookDriver(db: Database, { product_id, daysAgo }: DemoPurchase, buyer: Neighbour) {
  // The older the purchase, the smaller inDays, so the trip ages with its order: 0.1 days ago
  // gives 2, 2.7 gives 0 and 6 gives -3.
  const request = demoRequest(db, findProduct(db, product_id)!, buyer, { inDays: 3 - Math.ceil(daysAgo) })
  return {
    charges_per_mile: amountText(request.charge_cents),
    delivery_id: addDelivery(db, request),
    home_delivery: request.isByCar
      ? HOME_DELIVERY_STATUS.CAR_DELIVERY
      : HOME_DELIVERY_STATUS.ORDER_DELIVERY_DOOR_TO_DOOR,
  }
}

/** The columns of an order, as a checkout would have priced it. */
export function priceDemoPurchase(db: Database, purchase: DemoPurchase) {
  const { order_id, product_id, way, buyer = 'amara', quantity = 1, promocode = '', vendor_id = null } = purchase
  const { offerAmount = '' } = purchase
  const { user_id, zipcode } = people[buyer]
  const product = readProductDetails(productRecord(db, storedProduct(db, product_id)!))!
  const choice = { variant: null, multipleVariant: purchase.combination ?? [] }
  // An offer takes the place of the chosen price. One piece is turned into cents before it is
  // multiplied, so two pairs of mugs at 34.00 make 2 × 3400 = 6800. The promo code and the home
  // delivery charge are both worked out from this sum, before any discount.
  const itemsCents = toCents(Number(offerAmount || chosenPrice(product, choice))) * quantity
  const isByTruck = product.goesByTruck
  // charges_per_mile is split off because it goes into the pricing, while the rest of the booking
  // is spread into the row as columns. The other ways book nothing, so driver is then empty.
  const { charges_per_mile, ...driver } = way === 'driver' ? bookDriver(db, purchase, buyer) : { charges_per_mile: '' }
  // Without a rate, because the way is another or the product has no shippoDetail, the pricing
  // gets null for it and a parcel's rate_object_id stays empty.
  const rate = way === 'shipping' ? product.shippoDetail?.minimum_shipping_price : undefined
  const tax = salesTaxAt(zipcode)

  const amounts = checkoutAmounts(
    product,
    {
      ...choice,
      orderType: orderTypes[way],
      quantity,
      offerAmount,
      tax,
      promocodeDetails: promocode ? applyPromoCode(promocode, itemsCents) : null,
      shippoShippingDetails: rate ? { rate } : null,
    },
    settingsOf(db),
    {
      fromOffer: !!offerAmount,
      charges_per_mile,
      deliveryAmount: homeDeliveryPrice(product, deliveryChargeFor(itemsCents)),
    },
  )
  // Spreading false adds no columns, so the address of a parcel or of a home delivery is there
  // only for its own way. Both driver and home set home_delivery, but a purchase has one way, so
  // they never meet.
  return {
    product_id,
    buyer_id: user_id,
    seller_id: product.user_id,
    order_type: orderTypes[way],
    quantity,
    varient: varientOf(product, choice) ?? '',
    tax,
    promocode,
    ...priceColumns(product, amounts),
    vendor_id,
    ...driver,
    ...(way === 'shipping' && parcelTo(buyer, rate ? `rate-${order_id}` : '')),
    ...(way === 'home' && {
      ...homeAddressOf(buyer),
      home_delivery: isByTruck ? HOME_DELIVERY_STATUS.ORDER_DELIVERY_TRUCK : HOME_DELIVERY_STATUS.ORDER_DELIVERY_HOME,
      home_delivery_free: '0',
      home_delivery_charge: toCents(amounts.homeDeliveryFee),
    }),
  }
}

/** A priced and charged order. A demo listing's stock is what is left after it. */
export function placeDemoOrder(books: Books, purchase: DemoPurchase): StoredOrder {
  const { db } = books
  const { order_id, daysAgo } = purchase
  const order = addOrder(db, { ...priceDemoPurchase(db, purchase), order_id, create_at: ago(daysAgo * day) })
  const delivery = findDelivery(db, order.delivery_id)
  // An order that goes by driver has a delivery, and the first of its timings is taken as the
  // chosen one.
  if (delivery)
    updateDelivery(db, delivery.delivery_id, { chosen_time: delivery.timings[0], seller_mobile: '973-555-0109' })
  // The amount is read from the stored order, so what is charged is what was priced above.
  chargeFor(books, order, 'order', order.pay_amount)
  return order
}
