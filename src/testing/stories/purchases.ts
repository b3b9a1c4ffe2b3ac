/** What people buy in stories, and how a form says it. */
import { amountText } from '../../../server/api/amountText'
import type { Neighbour } from '../../../server/features/accounts/demoPeople'
import { findDelivery, type DeliveryRequest } from '../../../server/features/delivery/deliveries'
import { asParcel } from '../../../server/features/offers/demoOffers'
import { orderedListings } from '../../../server/features/orders/demo/listings'
import { priceDemoPurchase, type DemoPurchase } from '../../../server/features/orders/demo/placeDemoOrder'
import { idOfThing } from '../../../server/features/product/demo/demoProducts'
import type { Story } from './startStory'

export type Purchase = Omit<DemoPurchase, 'order_id' | 'daysAgo'>

const { servingDish, pantryJars, mugs, chair, citrusTree, urn, clock } = orderedListings

/** Each way of delivery, code and combination at least once. What goes with a driver can only be offered for. */
export const purchases: Purchase[] = [
  { product_id: idOfThing('honey-jar'), way: 'pickUp', vendor_id: '202', quantity: 2 },
  { product_id: idOfThing('noodle-bowls'), way: 'pickUp', vendor_id: '201', quantity: 3, promocode: 'WELCOME10' },
  { product_id: idOfThing('noodle-bowls'), way: 'home', vendor_id: '201' },
  { product_id: idOfThing('paella-pan'), way: 'shipping' },
  { product_id: servingDish.product_id, way: 'shipping', combination: ['Sand', 'Large'] },
  { product_id: pantryJars.product_id, way: 'shipping', promocode: 'FIVEOFF' },
  { product_id: mugs.product_id, way: 'shipping', quantity: 2 },
  { product_id: chair.product_id, way: 'home', vendor_id: '203' },
  { product_id: citrusTree.product_id, way: 'pickUp', vendor_id: '210' },
  { product_id: urn.product_id, way: 'driver' },
  { product_id: clock.product_id, way: 'driver' },
]

export const itemsOf = ({ items }: DeliveryRequest) => JSON.stringify(items.map((item) => ({ ...item, photo: [] })))

const driverForm = (request: DeliveryRequest) => ({
  d2d_buyer_zipcode: request.dropoff.zipcode,
  d2d_address: request.dropoff.address,
  d2d_place_id: request.dropoff.place_id,
  buyer_mobile: request.buyer_mobile,
  d2d_options: JSON.stringify(request.dropoff.options),
  d2d_helper_option: request.helper_option,
  d2d_items: itemsOf(request),
  d2d_timings: JSON.stringify(request.timings),
})

/** The form of an order or offer, at the price that its checkout shows. */
export function purchaseForm({ db, pays }: Pick<Story, 'db' | 'pays'>, purchase: Purchase, buyer: Neighbour) {
  const priced = priceDemoPurchase(db, { ...purchase, buyer, order_id: '', daysAgo: 0 })
  const { order, shipping = {} } = purchase.way === 'shipping' ? asParcel(db, priced, buyer) : { order: priced }
  const delivery = findDelivery(db, priced.delivery_id)
  return { ...order, ...shipping, ...(delivery && driverForm(delivery)), ...pays(amountText(order.pay_amount)) }
}
