/*
 * Plants demo offers in each status from short stories of who offered what, and how long ago. A
 * story is priced like a demo purchase, given an address if it ships, and stored with a kept card.
 * The accepted one is placed as an order first, so that offer and order can point to each other.
 * The demo orders have to be planted before.
 */
import { configVicinora } from '@/core/config'
import { OFFER_STATUS_NAME } from '@/features/offers/rules/offerStatus'
import type { Database } from '../../storage/database'
import type { Seed } from '../../storage/seed'
import { ago, day } from '../../time'
import { people, type Neighbour } from '../accounts/demoPeople'
import type { Terms } from '../checkout/terms'
import { demoOrders } from '../orders/demo/demoOrders'
import { orderedListings } from '../orders/demo/listings'
import { placeDemoOrder, priceDemoPurchase, type DemoPurchase } from '../orders/demo/placeDemoOrder'
import { live } from '../orders/demo/steps'
import { updateOrder } from '../orders/orders'
import { demoCard } from '../payments/demoCards'
import { tillOf } from '../payments/till'
import { idOfThing, type Thing } from '../product/demo/demoProducts'
import { homeOf } from '../product/demo/sellersHomes'
import { findProduct } from '../product/products'
import { keepAddress } from '../shipping/addresses'
import { issueRate } from '../shipping/rates'
import { addOffer } from './offers'

const { PENDING, ACCEPTED, CANCELLED, REJECTED, EXPIRED } = OFFER_STATUS_NAME

/**
 * A demo purchase with the offer's own facts. The order_id is left out because plantOffer chooses
 * it from the status.
 */
interface Story extends Omit<DemoPurchase, 'order_id'> {
  buyer: Neighbour
  offerAmount: string
  status: string
  reason?: string
  cardNumber?: string
}

/**
 * The const assertion keeps way as a literal type, which Story asks for; as a plain string it
 * would not fit.
 */
const pickedUp = (thing: Thing) => ({ product_id: idOfThing(thing), way: 'pickUp', vendor_id: '201' }) as const
const shipped = (thing: Thing) => ({ product_id: idOfThing(thing), way: 'shipping' }) as const
const urn = { product_id: orderedListings.urn.product_id, way: 'driver' } as const

const tooLow = 'Offered price is low '
/**
 * This card can be kept but fails when charged, so the failure shows at acceptance and not when
 * the offer is made.
 */
const declinedWhenCharged = '4000000000000341'

/** What Amara and Ben have offered Theo, and Ben her. */
const stories = {
  pending: { ...pickedUp('honey-jar'), buyer: 'ben', offerAmount: '25', status: PENDING, daysAgo: 0.04 },
  aboveStock: { ...pickedUp('amphora'), buyer: 'ben', quantity: 2, offerAmount: '100', status: PENDING, daysAgo: 0.1 },
  failingCard: {
    ...pickedUp('noodle-bowls'),
    buyer: 'amara',
    quantity: 2,
    offerAmount: '18',
    cardNumber: declinedWhenCharged,
    status: PENDING,
    daysAgo: 0.2,
  },
  doorToDoor: { ...urn, buyer: 'ben', offerAmount: '95', status: PENDING, daysAgo: 0.25 },
  toAmara: { ...shipped('stew-pot'), buyer: 'ben', offerAmount: '33', status: PENDING, daysAgo: 0.3 },
  accepted: { ...pickedUp('honey-jar'), buyer: 'amara', offerAmount: '26', status: ACCEPTED, daysAgo: 0.5 },
  rejected: { ...shipped('amphora'), buyer: 'amara', offerAmount: '85', status: REJECTED, reason: tooLow, daysAgo: 3 },
  rejectedDoorToDoor: { ...urn, buyer: 'amara', offerAmount: '80', status: REJECTED, reason: tooLow, daysAgo: 5 },
  cancelled: { ...shipped('cast-iron-pan'), buyer: 'ben', offerAmount: '25', status: CANCELLED, daysAgo: 6 },
  expired: { ...pickedUp('noodle-bowls'), buyer: 'ben', offerAmount: '16', status: EXPIRED, daysAgo: 9 },
} satisfies Record<string, Story>

/**
 * The names are also the source of the ids: pending is at index 0 and gets 7201, accepted at index
 * 5 gets 7206, expired at index 9 gets 7210. A new story belongs at the end, since one put in
 * between would shift the ids after it.
 */
export type DemoOffer = keyof typeof stories

/** The offer_id of a demo offer. */
export const idOfOffer = (name: DemoOffer) => String(7201 + Object.keys(stories).indexOf(name))

/** The order that the accepted one has become. */
const orderOfOffer = '7200'

/** Adds the buyer's address. A carrier's rate is issued for it, so that a new offer from this one can renew it. */
export function asParcel(db: Database, order: Terms['order'], buyer: Neighbour): Terms {
  const { first_name: name, user_id } = people[buyer]
  const { street, place } = homeOf(buyer)
  const { city, state, zip } = place.zip
  const shipping = { shipping_name: name, shipping_address1: street, shipping_address2: '', shipping_zipcode: zip }
  // An order without a rate needs only the address to ship to.
  if (!order.rate_object_id) return { order, shipping }

  const address = { name, street1: street, street2: '', city, state, zip, country: configVicinora.shippo_country }
  // The address is kept first, because the rate is issued for its object_id.
  const buyer_object_id = keepAddress(db, user_id, address, { corrects: false }).object_id
  // The listing must exist here; plant checks that before it comes to an offer.
  const product = findProduct(db, order.product_id)!
  const shipment = { user_id, buyer_object_id, quantity: order.quantity }
  const { rate_object_id } = issueRate(db, product, shipment)
  // The new rate replaces the one in the order, on a copy, so the caller's order stays as it was.
  return { order: { ...order, rate_object_id }, shipping }
}

function plantOffer(db: Database, offer_id: string, { status, reason = '', cardNumber, ...story }: Story) {
  const books = tillOf(db)
  // Only the accepted story becomes an order, under 7200. For the others the offer's id merely
  // fills the field while the purchase is priced.
  const purchase = { ...story, order_id: status === ACCEPTED ? orderOfOffer : offer_id }
  // The order gets the offer's id here, and the offer gets the order's id below.
  const order = status === ACCEPTED ? updateOrder(db, placeDemoOrder(books, purchase), { offer_id }) : undefined
  if (order) live(books, order, [])

  const priced = priceDemoPurchase(db, purchase)
  const terms = story.way === 'shipping' ? asParcel(db, priced, story.buyer) : { order: priced }
  // Ages are given in days: 0.04 is about 58 minutes. The oldest pending story, at 0.3, is some 7
  // hours old, well within the 24 hours after which an offer expires. The one reason fills both
  // reject messages and is empty unless the story was rejected.
  addOffer(db, terms, {
    offer_id,
    offer_status: status,
    order_id: order?.order_id,
    card: books.payments.keepCard(demoCard(db, cardNumber), people[story.buyer].user_id),
    reject_message: reason,
    reject_message_seller: reason,
    created_at: ago(story.daysAgo * day),
  })
}

export const demoOffers: Seed = {
  name: 'offers',
  after: [demoOrders],
  plant(db) {
    // A missing listing gives undefined and a deleted one its deletion time, so neither equals
    // null and both are skipped. The other offers keep their ids, which depend on the stories and
    // not on what was planted.
    for (const [name, story] of Object.entries<Story>(stories)) {
      // In a database that people have lived in, the listing may be gone.
      if (findProduct(db, story.product_id)?.deleted_at === null) plantOffer(db, idOfOffer(name as DemoOffer), story)
    }
  },
}
