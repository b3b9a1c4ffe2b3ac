/*
 * Seeds the demo orders, each told as a story: a purchase, its age in days and the steps it has
 * been through since. The seed first plants the listings that some purchases refer to, then places
 * each order and hands it to live with its steps. Several steps call the functions that the app's
 * own requests use, such as cancelDelivery and refundPieces.
 */
import { ORDER_STATUS_NAME as status } from '@/features/orderRecord/rules/orderCodes'
import type { Seed } from '../../../storage/seed'
import { salesTaxAt } from '../../delivery/salesTax'
import { demoCards } from '../../payments/demoCards'
import { tillOf } from '../../payments/till'
import { demoDetails } from '../../product/demo/demoDetails'
import { idOfThing } from '../../product/demo/demoProducts'
import { deliveryChargeFor } from '../../shell/settings'
import { centsFor, keepHomeDelivery } from '../addedDelivery'
import { cancelDelivery, cancelOrder, refundPieces } from '../cancelOrder'
import { chargeFor } from '../orderPayments'
import { orderedListings, plantListings, theosStudio } from './listings'
import { homeAddressOf, placeDemoOrder, type DemoPurchase } from './placeDemoOrder'
import { becomes, failsAs, goesTo, hasWaited, isReviewed, isShipped, live, type Step } from './steps'

/**
 * These are demo products that have to be there before this seed runs, whereas those taken through
 * listed are planted by the seed itself.
 */
const jar = { product_id: idOfThing('honey-jar') }
const bowls = { product_id: idOfThing('noodle-bowls') }
const amphora = { product_id: idOfThing('amphora') }
const listed = (name: keyof typeof orderedListings) => ({ product_id: orderedListings[name].product_id })
const dish = listed('servingDish')
const pantryJars = listed('pantryJars')
const mugs = listed('mugs')
const chair = listed('chair')
const urn = listed('urn')

/** The bookshop also delivers, the hardware store doesn't, and the print shop has a truck. */
const atBookshop = { way: 'pickUp', vendor_id: '201' } as const
const atHardwareStore = { way: 'pickUp', vendor_id: '202' } as const
const atPrintShop = { way: 'pickUp', vendor_id: '203' } as const
const shipped = { way: 'shipping' } as const
const driven = { way: 'driver' } as const

/** Amara pays to have brought home what she would have picked up. */
export const addsHomeDelivery: Step = (books, order) => {
  const address = homeAddressOf('amara')
  const deliveryAmount = deliveryChargeFor(order.total_cost)
  // One price is both charged and kept with the order, so the two agree. Its tax is the one at the
  // address that the parcel goes to.
  const price = { deliveryAmount, tax: salesTaxAt(address.home_delivery_zipcode) }
  chargeFor(books, order, 'homeDelivery', centsFor(price))
  return keepHomeDelivery(books, order, address, price)
}

/**
 * On the three bowls of partlyRefunded this refunds one piece, and the order goes on with two.
 */
const losesOne: Step = (books, order) => refundPieces(books, order, 1, 'Item is Damaged.')
/**
 * The order ends in the seller's name, so cancelOrder doesn't return the stock, as it would for a
 * buyer.
 */
const isTakenBack: Step = (books, order) => cancelOrder(books, order, 'seller', 'Buyer asked to cancel item(s).')
const isCancelledByAdministration = failsAs(status.CANCELLED_BY_VICINORA_ADMIN)

const toDropOff = goesTo(status.PENDING_DROPOFF)
const toShip = goesTo(status.PENDING_SHIPPING)
const collected = goesTo(status.PICKUP_COMPLETE)
const arrived = goesTo(status.SHIPPING_COMPLETE)
const delivered = goesTo(status.DELIVERED)
const assigned = goesTo(status.DRIVER_ASSIGNED)

/**
 * The steps come last and may be missing, as in fresh. The purchase lacks order_id and daysAgo
 * because the seed fills them in, from the story's name and from the second element.
 */
type Story = [purchase: Omit<DemoPurchase, 'order_id' | 'daysAgo'>, daysAgo: number, ...steps: Step[]]

/** What Amara has bought from Theo, and he from her. */
const stories = {
  fresh: [{ ...jar, ...atHardwareStore, quantity: 2 }, 0.05],
  freshDoorToDoor: [{ ...urn, ...driven }, 0.1],
  threeBowls: [{ ...bowls, ...atHardwareStore, quantity: 3, promocode: 'WELCOME10' }, 0.4, toDropOff],
  forPaidDelivery: [{ ...jar, ...atBookshop }, 0.6, toDropOff],
  forTruckDelivery: [{ ...chair, ...atPrintShop }, 0.8, toDropOff],
  ownPlace: [{ ...listed('citrusTree'), way: 'pickUp', vendor_id: theosStudio }, 0.9, toDropOff],
  driverAssigned: [{ ...urn, ...driven }, 1, assigned],
  toLabel: [{ ...dish, ...shipped, combination: ['Sage', 'Large'] }, 1.2, toShip],
  freeShipping: [{ ...pantryJars, ...shipped }, 1.4, toShip],
  ownCarrier: [{ ...mugs, ...shipped }, 1.6, toShip],
  boughtByTheo: [{ product_id: idOfThing('paella-pan'), ...shipped, buyer: 'theo' }, 1.8, toShip],
  forFreeDelivery: [{ ...amphora, ...atBookshop }, 2, goesTo(status.PENDING_PICKUP)],
  onTheTruck: [{ ...chair, way: 'home', vendor_id: '203' }, 2.4, goesTo(status.IN_DELIVERY)],
  byCar: [{ ...listed('clock'), ...driven }, 2.7, goesTo(status.DRIVER_ON_THE_WAY_TO_DROPOFF)],
  inShipping: [{ ...mugs, ...shipped }, 3, isShipped],
  deliveryCancelled: [{ ...urn, ...driven }, 4, assigned, cancelDelivery],
  driverArrived: [{ ...urn, ...driven }, 6, goesTo(status.DRIVER_DELIVERY_COMPLETE), hasWaited],
  collected: [{ ...jar, ...atHardwareStore }, 7, collected],
  partlyRefunded: [
    { ...bowls, ...atBookshop, quantity: 3, promocode: 'FIVEOFF' },
    12,
    toDropOff,
    losesOne,
    collected,
    isReviewed,
  ],
  cancelled: [{ ...jar, ...shipped }, 15, isCancelledByAdministration],
  takenBack: [{ ...amphora, ...atBookshop }, 19, collected, isReviewed, isTakenBack],
  broughtHome: [{ ...bowls, way: 'home', vendor_id: '201', quantity: 2 }, 23, delivered, isReviewed],
  notDroppedOff: [{ ...jar, ...atPrintShop }, 27, toDropOff, failsAs(status.CANCELLED_DROPOFF_FAILED)],
  deliveryAdded: [{ ...jar, ...atBookshop }, 31, toDropOff, addsHomeDelivery, delivered, isReviewed],
  disputed: [
    { ...pantryJars, ...shipped },
    36,
    isShipped,
    arrived,
    isReviewed,
    becomes(status.DISPUTE_IN_PROGRESS),
    becomes(status.DISPUTE_RESOLVED_PAID_TO_SELLER),
  ],
  notCollected: [{ ...bowls, ...atHardwareStore }, 41, goesTo(status.PENDING_PICKUP), becomes(status.PICKUP_FAILED)],
  arrived: [{ ...mugs, ...shipped, quantity: 2 }, 47, isShipped, arrived, isReviewed],
  firstDish: [{ ...dish, ...atBookshop, combination: ['Sand', 'Small'] }, 54, collected, isReviewed],
} satisfies Record<string, Story>

/**
 * Taken from the keys of stories, so a misspelt name is a type error. The order of the keys
 * matters too: fresh comes first and gets 7001, freshDoorToDoor gets 7002, and a story put between
 * others shifts the ids of those after it.
 */
export type DemoOrder = keyof typeof stories

/** The order_id of a demo order. */
export const idOfOrder = (name: DemoOrder) => String(7001 + Object.keys(stories).indexOf(name))

/**
 * Purchases read stored products and are charged, so the seeds for products and cards come before
 * this one.
 */
export const demoOrders: Seed = {
  name: 'orders',
  after: [demoDetails, demoCards],
  plant(db) {
    // One till serves all the stories, both for the first payment and for the charges and refunds
    // in their steps.
    const books = tillOf(db)
    // This has to come before the loop, because pricing a purchase reads its product from the
    // database and expects to find it.
    plantListings(db)
    // Naming Story here widens the entries to one tuple type, so that steps is a list of Step for
    // short and long stories alike.
    for (const [name, [purchase, daysAgo, ...steps]] of Object.entries<Story>(stories)) {
      // An order is placed and paid before its first step. In partlyRefunded three bowls are paid
      // for, and only then come the drop-off, the refund of one, the collection and the review.
      live(books, placeDemoOrder(books, { ...purchase, daysAgo, order_id: idOfOrder(name as DemoOrder) }), steps)
    }
  },
}
