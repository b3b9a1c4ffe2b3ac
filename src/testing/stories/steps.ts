import dayjs from 'dayjs'
import {
  authApi,
  boostIsEnable,
  communityApi,
  DEALS_APIS,
  EVENT_APIS,
  OfferApi,
  OnDemandDeliveryAPI,
  OrdersApi,
  productApi,
  ReviewApis,
  subscriptionApi,
  VicinoraDoorToDoor,
} from '@/core/api/endpoints'
import { placePurchase } from '@/features/checkout/placePurchase'
import { checkoutIn, nowhere, saved } from '@/features/checkout/testing'
import { fetchD2DCharges } from '@/features/delivery/requests'
import { HELPER_OPTIONS } from '@/features/delivery/rules/helpers'
import { changeD2DBuyer } from '@/features/doorToDoor/buyerSlice'
import { editDelivery } from '@/features/doorToDoor/editDelivery'
import { chargeFields } from '@/features/doorToDoor/rules/doorToDoorForm'
import { deliveryMoney, withTax } from '@/features/onDemandDelivery/rules/deliveryMoney'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import { isWithoutDriver, mayCancel, mayCancelDelivery } from '@/features/orderRecord/rules/mayCancel'
import { ORDER_STATUS_NAME } from '@/features/orderRecord/rules/orderCodes'
import { fullRefundAmount, priceOfRest } from '@/features/orderRecord/rules/orderMoney'
import { mayTip } from '@/features/orderRecord/rules/reviewRules'
import type { Role } from '@/features/orderRecord/types'
import { cancellation } from '@/features/orders/cancel/cancellation'
import { checkPromoCode } from '@/features/purchase/checkPromoCode'
import { chosenPrice } from '@/features/purchase/rules/choice'
import { isOnDemand, nextStatus } from '@/features/orderRecord/rules/orderStatus'
import { addedDeliveryAmount, amountToPay, mayAddDelivery, shopDelivers } from '@/features/shipping/rules/addedDelivery'
import { UTC_FORMAT } from '@/toolkit/rules/dates'
import { amountOf, toCents, twoDecimals } from '@/toolkit/rules/money'
import { amountText } from '../../../server/api/amountText'
import { Refusal } from '../../../server/api/answers'
import { people, type Neighbour } from '../../../server/features/accounts/demoPeople'
import type { Feature } from '../../../server/feature'
import { boost } from '../../../server/features/boost/feature'
import { premiumBill } from '../../../server/features/boost/subscriptions'
import { productForBuyer } from '../../../server/features/checkout/productForBuyer'
import { communities } from '../../../server/features/communities/demoCommunities'
import type { StoredPurchase } from '../../../server/features/deals/buying/purchases'
import type { StoredOption } from '../../../server/features/deals/deals'
import { deals } from '../../../server/features/deals/feature'
import { findDelivery, type Door } from '../../../server/features/delivery/deliveries'
import { salesTaxAt } from '../../../server/features/delivery/salesTax'
import { offers } from '../../../server/features/offers/feature'
import type { StoredOffer } from '../../../server/features/offers/offers'
import { advanceOrder } from '../../../server/features/orders/advanceOrder'
import { homeAddressOf } from '../../../server/features/orders/demo/placeDemoOrder'
import { orders } from '../../../server/features/orders/feature'
import { findOrder, type StoredOrder } from '../../../server/features/orders/orders'
import { payments } from '../../../server/features/payments/feature'
import { returnStock } from '../../../server/features/product/changeStock'
import { demoDoor, demoRequest } from '../../../server/features/product/demo/demoRequest'
import { goodsOf } from '../../../server/features/shipping/addHomeDelivery'
import { shipping } from '../../../server/features/shipping/feature'
import { deliveryChargeFor } from '../../../server/features/shell/settings'
import { day, hour, minute } from '../../../server/time'
import { inCategories } from './inCategories'
import { itemsOf, purchaseForm, purchases } from './purchases'
import { neighbourOf, type Story } from './startStory'

const { PENDING_IN_AIR, PENDING_SHIPPING } = ORDER_STATUS_NAME

const { market, gifts, plants } = communities

const buyers: Neighbour[] = ['amara', 'theo', 'ben', 'grace']

/** What stories buy, and the communities whose names tell what was paid for a share. */
const keptAsTheyAre = [...purchases.map(({ product_id }) => product_id), market.id, gifts.id]

const doorForm = (end: 'pickup' | 'dropoff', { options, ...door }: Door) => ({
  ...Object.fromEntries(Object.entries(door).map(([name, value]) => [`${end}_${name}`, value])),
  [`${end}_address_place_id`]: door.place_id,
  [`${end}_options`]: JSON.stringify(options),
})

/** One of all orders, or of the last few, so that much happens to some. */
function anOrder({ db, one }: Story, fits: (order: StoredOrder) => boolean = () => true): StoredOrder {
  const all = db.all<StoredOrder>('SELECT * FROM orders ORDER BY CAST(order_id AS INTEGER) DESC').filter(fits)
  return one([one(all), one(all.slice(0, 6))])
}

const nameOf = (order: StoredOrder) => ({ [isOnDemand(order) ? 'delivery_order_id' : 'order_id']: order.order_id })

/** Presses some button of the console page, where people stand who have no app. */
function pressAny({ backend, db, one, log }: Story, features: Feature[]) {
  const actions = features.flatMap(({ consoleActions = [] }) => consoleActions)
  const possible = actions.map((action) => ({
    action,
    choices: action.choices(backend).filter(({ inApp }) => !inApp),
  }))
  const { action, choices } = one(possible.filter(({ choices }) => choices.length))
  const { id, label } = one(choices)
  log.push(`${action.person}: ${action.label}: ${id} (${label})`)
  db.transaction(() => action.run(backend, id))
}

/** As the app does, which has shown how much goes back. */
async function cancel(story: Story, { order_id, refund_amount, ...stored }: StoredOrder, role: Role) {
  const { app, ask, db, one } = story
  const party = neighbourOf(stored[`${role}_id`])
  await app.logIn(party)
  const order = (await app.dispatch(orderDetails.load(order_id)))!
  const quantity = role === 'buyer' ? stored.quantity : one([stored.quantity, 1])
  const price = twoDecimals(priceOfRest(order, quantity))
  const { data: promo } = await checkPromoCode({ price, promocode: order.promocode, expiry_check: '0' })
  const { data: charge } = await ask(party, VicinoraDoorToDoor.CANCEL_CHARGES_D2D, { order_id })
  const cancelFee = amountOf(charge?.cancel_charges)
  const isOnlyDelivery = role === 'buyer' && mayCancelDelivery(order, role)
  const plan = { order, role, quantity, reason: 'Item is Damaged.', isOnlyDelivery, cancelFee, promo }
  const fields = cancellation(plan)
  await ask(party, OrdersApi.CANCEL_ORDER, fields)
  const returned = findOrder(db, order_id)!.refund_amount - refund_amount
  const refund = quantity === stored.quantity ? fullRefundAmount(order) : Number(fields.refund_amount)
  const promised = mayCancel(order, role) && !isOnlyDelivery ? toCents(refund) : 0
  if (returned !== promised) throw new Error(`${promised} was to go back, and ${returned} did.`)
}

/**
 * What neighbours do that moves money, or the things it was paid for. Each entry is a kind of step that every story can
 * have: add a line for whatever is new. It may well be refused, but never fail.
 */
const steps: Record<string, (story: Story) => unknown> = {
  'somebody buys a thing': (story) => {
    const buyer = story.one(buyers)
    return story.ask(buyer, productApi.ORDER, purchaseForm(story, story.one(purchases), buyer))
  },

  'somebody offers less for it': (story) => {
    // What goes with a driver can only be offered for.
    const driven = purchases.filter(({ way }) => way === 'driver')
    const [buyer, purchase] = [story.one(buyers), story.one([...purchases, ...driven, ...driven, ...driven])]
    const product = productForBuyer(story.db, purchase.product_id, people[buyer].user_id)
    const price = chosenPrice(product, { variant: null, multipleVariant: purchase.combination ?? [] })
    const offerAmount = twoDecimals(Number(price) * 0.9)
    const form = purchaseForm(story, { ...purchase, offerAmount }, buyer)
    return story.ask(buyer, productApi.MAKE_OFFER, { ...form, offer_amount: offerAmount })
  },

  'an offer is answered': (story) => {
    const { one, ask, db } = story
    const offer = one(
      db.all<Omit<StoredOffer, 'terms'> & { terms: string }>(
        "SELECT * FROM offer WHERE offer_status = '0' ORDER BY offer_id",
      ),
    )
    const { offer_id, buyer_id, seller_id, terms } = offer
    const { order } = JSON.parse(terms) as StoredOffer['terms']
    const seller = neighbourOf(seller_id)
    const why = { reject_message: 'Too low', reject_message_seller: 'Too low' }
    const seller_time = JSON.stringify(findDelivery(db, order.delivery_id)?.timings[0])
    const agreement = { seller_time, helper_request: '1', mobile_no: '973-555-0100', ...story.pays('0') }
    return one([
      () => ask(neighbourOf(buyer_id), OfferApi.CANCEL_OFFER, { offer_id }),
      () => ask(seller, OfferApi.REJECT_OFFER, { offer_id, ...why }),
      ...Array(3).fill(() =>
        ask(seller, OfferApi.ACCEPT_OFFER, { offer_id, ...agreement, stripe_token: agreement.strip_token }),
      ),
    ])()
  },

  'a party cancels an order': (story) =>
    cancel(
      story,
      anOrder(story, (order) => !isOnDemand(order)),
      story.one(['buyer', 'seller']),
    ),

  'a buyer calls off the driver': (story) =>
    cancel(
      story,
      anOrder(story, (order) => !isOnDemand(order) && mayCancelDelivery(order, 'buyer')),
      'buyer',
    ),

  'and the seller hands it over all the same, or cancels': (story) => {
    const order = anOrder(story, isWithoutDriver)
    const { order_id, order_status, seller_id } = order
    const handOver = () => story.ask(neighbourOf(seller_id), OrdersApi.READY_FOR_PICKUP, { order_id, order_status })
    return story.one([handOver, () => cancel(story, order, 'seller')])()
  },

  'the buyer changes a delivery': async (story) => {
    const { app, one, db } = story
    const order = anOrder(
      story,
      ({ delivery_id, product_id, order_status }) => !!delivery_id && !!product_id && order_status === PENDING_IN_AIR,
    )
    await app.logIn(neighbourOf(order.buyer_id))
    await app.dispatch(editDelivery(order.order_id))
    // An offer may ask for another change already.
    if (!app.state().buyNow.editDeliverOrderData) return story.log.push(`${order.order_id}: ${app.toasts.at(-1)}`)
    const { product, doorToDoor } = checkoutIn(app.state())
    const D2DHelperOption = one(HELPER_OPTIONS)
    const noon = dayjs().add(3, 'day').startOf('day').hour(12).format(UTC_FORMAT)
    const times = one([doorToDoor.times, [{ date: noon, time: noon }]])
    const items = doorToDoor.items.map((item) => ({ ...item, photo: [] }))
    const draft = { ...doorToDoor, D2DHelperOption, items, times }
    const { miles } = findDelivery(db, order.delivery_id)!
    const { data } = await fetchD2DCharges({ ...chargeFields(draft, product), miles })
    app.dispatch(changeD2DBuyer({ ...draft, D2DCharges: data && { ...data, miles } }))
    await app.dispatch(placePurchase(checkoutIn(app.state(), { editsInPlace: true }), saved, nowhere))
    story.log.push(`${order.order_id}: ${app.toasts.at(-1)}`)
  },

  'the buyer has it brought home after all': (story) => {
    const { db, ask, pays } = story
    const order = anOrder(story, (one) => mayAddDelivery({ ...one, ...goodsOf(db, one) }))
    const buyer = neighbourOf(order.buyer_id)
    const address = homeAddressOf(buyer)
    const { product, vendor } = goodsOf(db, order)
    const charge = shopDelivers({ vendor }) ? deliveryChargeFor(order.total_cost) : ''
    const deliveryAmount = addedDeliveryAmount(product, charge)
    const amount = amountToPay({ deliveryAmount, tax: salesTaxAt(address.home_delivery_zipcode) })
    return ask(buyer, OrdersApi.HOME_DELIVERY, { order_id: order.order_id, ...address, ...pays(amount) })
  },

  'the seller ships a parcel': (story) => {
    const order = anOrder(story, ({ order_status }) => order_status === PENDING_SHIPPING)
    const { order_id, rate_object_id } = order
    const parcel = { order_id, rate_object_id, tracking_no: `9400${order_id}`, shipping_carrier: 'USPS' }
    return story.ask(neighbourOf(order.seller_id), OrdersApi.ADD_SELLER_SHIPPING_DETAILS, parcel)
  },

  'the buyer disputes an order': (story) => {
    if (story.one([true, true, false])) return
    const order = anOrder(story)
    const contact = { email: 'me@vicinora.example', phoneno: '973-555-0100', resolve_issue: '1' }
    const complaint = { ...contact, pro_with_order: '1', description: 'It is not what I have ordered.' }
    return story.ask(neighbourOf(order.buyer_id), OrdersApi.ADD_DISPUTE, { ...nameOf(order), ...complaint })
  },

  'a party tips the driver': (story) => {
    const role = story.one(['buyer', 'seller'] as const)
    const order = anOrder(story, (one) => mayTip(one, role))
    const party = neighbourOf(order[`${role}_id`] ?? order.buyer_id)
    const tip_amount = story.one(['1', '3.50', '20'])
    return story.ask(party, ReviewApis.ADD_TIP, { ...nameOf(order), user_type: role, tip_amount })
  },

  'somebody has something fetched': (story) => {
    const { db, one, ask, pays } = story
    const buyer = one(buyers)
    const request = demoRequest(db, demoDoor(one(['marta', 'henry'] as const)), buyer)
    const tax = salesTaxAt(request.dropoff.zipcode)
    const { total } = deliveryMoney({ delivery_charge: amountText(request.charge_cents), tax })
    return ask(buyer, OnDemandDeliveryAPI.ADD_ON_DEMAND_DELIVERY, {
      ...doorForm('pickup', request.pickup),
      ...doorForm('dropoff', request.dropoff),
      mobile_number: request.buyer_mobile,
      helper_option: request.helper_option,
      items: itemsOf(request),
      delivery_date_time: JSON.stringify(request.timings[0]),
      ...pays(twoDecimals(total)),
    })
  },

  'and calls that off': async (story) => {
    const order = anOrder(story, isOnDemand)
    const buyer = neighbourOf(order.buyer_id)
    const { data } = await story.ask(buyer, VicinoraDoorToDoor.CANCEL_CHARGES_D2D, nameOf(order))
    const delivery_cancel_fee = twoDecimals(withTax(data?.cancel_charges, order))
    return story.ask(buyer, OnDemandDeliveryAPI.ODD_CANCEL_ORDER, { ...nameOf(order), delivery_cancel_fee })
  },

  'somebody buys vouchers': async (story) => {
    const { db, one, ask, pays } = story
    const buyer = one(buyers)
    const { id, deals_id } = one(db.all<StoredOption>('SELECT * FROM deal_option ORDER BY id'))
    const quantity = one([1, 2, 3])
    const sel_option = JSON.stringify([{ option_id: id, quantity }])
    const { data: quote } = await ask(buyer, DEALS_APIS.optionCalculation, { deals_id, sel_option })
    const chosen = { deals_id, 'option_id[]': id, 'option_quantity[]': quantity }
    return quote?.pay_amount && ask(buyer, DEALS_APIS.DEALS_BUY, { ...chosen, ...pays(quote.pay_amount) })
  },

  'vouchers are used or given back': ({ db, one, ask }) => {
    const { order_id, user_id } = one(db.all<StoredPurchase>('SELECT * FROM deal_purchase ORDER BY order_id'))
    const re_id = one(db.all<{ id: string }>('SELECT id FROM deal_voucher WHERE order_id = ? ORDER BY id', order_id)).id
    const path = one([DEALS_APIS.CONFIRM_DEALS, DEALS_APIS.redeemAll, DEALS_APIS.CANCEL_DEALS])
    return ask(neighbourOf(user_id), path, { order_id, re_id })
  },

  'somebody joins or leaves Premium': ({ db, one, ask, pays }) => {
    const who = one(buyers)
    const plan = { plan_id: 'premium-monthly', ...pays(amountText(premiumBill.amount)) }
    const mine = 'SELECT subscription_id FROM subscription WHERE user_id = ?'
    const known = db.all<{ subscription_id: string }>(mine, people[who].user_id)
    if (!known.length || one([true, false])) return ask(who, subscriptionApi.CREATE_SUBSCRIPTION, plan)
    return ask(who, subscriptionApi.CANCEL_SUBSCRIPTION_PLAN, { stripe_subscription_id: one(known).subscription_id })
  },

  'somebody brings a listing to the top': ({ db, one, ask, pays }) => {
    const { product_id, user_id } = one(
      db.all<{ product_id: string; user_id: string }>('SELECT * FROM product ORDER BY product_id'),
    )
    const item = { type: '1', type_id: product_id }
    const owner = neighbourOf(user_id)
    return one([
      () => ask(owner, productApi.UPDATE_BOOST, { product_id, attempt_id: pays('0').attempt_id }),
      () => ask(owner, boostIsEnable.PAID_BOOST, { ...item, ...pays('2.99') }),
      () => ask(owner, boostIsEnable.PAID_PROMOTE, { ...item, day: 7, ...pays('7.99') }),
    ])()
  },

  'something is added in a category, or moved to another': ({ db, one, ask, pays }) => {
    const { table, owner, paths, categories, form } = one(inCategories)
    const { category_id, listing_price } = one<{ category_id: string; listing_price: string }>(categories)
    const sent = { ...form, category_id, category: category_id, ...pays(listing_price) }
    const [add, edit] = paths
    const { id, user_id } = one(
      db
        .all<{ id: string; user_id: string }>(`SELECT ${table}_id AS id, ${owner} AS user_id FROM ${table} ORDER BY 1`)
        .filter(({ id, user_id }) => neighbourOf(user_id) && !keptAsTheyAre.includes(id)),
    )
    return one([
      () => ask(one(buyers), add, sent),
      () => ask(neighbourOf(user_id), edit, { ...sent, [`${table}_id`]: id }),
    ])()
  },

  'something is shared into communities, some for a fee': ({ db, one, ask, pays }) => {
    const item = one(db.all<{ product_id: string; user_id: string }>('SELECT * FROM product ORDER BY product_id'))
    const { id, ...community } = one([market, gifts, plants])
    const community_id = JSON.stringify([id])
    const share = { type: '4', post_id: item.product_id, is_selected_community: '0', community_id }
    return ask(neighbourOf(item.user_id), communityApi.SHARE_POST_COMMUNITY, {
      ...share,
      ...pays(amountText('cents' in community ? community.cents : 0)),
    })
  },

  'somebody comes to an event, or doesn’t': ({ db, one, ask }) => {
    const { event_id } = one(db.all<{ event_id: string }>('SELECT event_id FROM event ORDER BY event_id'))
    const answer = { going: one(['1', '1', '0']), guest_user: one([0, 1, 3]), guest_approval: '1' }
    return ask(one(buyers), EVENT_APIS.GOING_IN_EVENT, { event_id, ...answer })
  },

  // Mostly the same one, so that there is somebody left in long stories.
  'somebody leaves for good': ({ one, ask }) =>
    ask(one([...Array<Neighbour>(30).fill('grace'), ...buyers]), authApi.DELETEACCOUNT, {}),

  'a seller has more of what was bought': (story) => returnStock(story.db, anOrder(story)),

  'time goes by': ({ one, letPass }) => letPass(one([minute, minute, hour, hour, 6 * hour, 2 * day, 8 * day])),

  'a carrier, a driver or the administration decides': (story) => pressAny(story, [orders]),
  'the bank or the clock does its work': (story) => pressAny(story, [deals, offers, boost, payments, shipping]),

  'an order gets on': (story) => {
    const order = anOrder(story, (one) => nextStatus(one) !== undefined)
    const { order_status } = story.db.transaction(() => advanceOrder(story.backend, order))
    story.log.push(`${order.order_id}: ${order.order_status} to ${order_status}`)
  },
}

const names = Object.keys(steps)

/**
 * Takes a step, often that of an order which gets on. The demo data's functions, by which forms are filled, refuse like
 * the server itself.
 */
export async function takeStep(story: Story) {
  const name = story.one([...names, ...Array<string>(8).fill('an order gets on')])
  story.log.push(`- ${name}`)
  try {
    await steps[name]!(story)
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
    story.log.push(`  ${error.message}`)
  }
}
