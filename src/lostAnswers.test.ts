import { readdirSync } from 'node:fs'
import { expect, test, vi } from 'vitest'
import { people, type Neighbour } from '../server/features/accounts/demoPeople'
import { communities } from '../server/features/communities/demoCommunities'
import { optionsOf } from '../server/features/deals/deals'
import { idOfDeal } from '../server/features/deals/demo/dealList'
import { idOfEvent } from '../server/features/events/demo/demoEvents'
import { findDelivery } from '../server/features/delivery/deliveries'
import { findOrder } from '../server/features/orders/orders'
import { idOfOrder, type DemoOrder } from '../server/features/orders/demo/demoOrders'
import { idOfPost, theosPosts } from '../server/features/posts/demo/demoPosts'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import {
  boostIsEnable,
  communityApi,
  contactUsApi,
  DEALS_APIS,
  EVENT_APIS,
  feedcategoriesApi,
  OnDemandDeliveryAPI,
  OrdersApi,
  productApi,
  ReviewApis,
  subscriptionApi,
} from './core/api/endpoints'
import { fetchSettings } from './core/session/settingsSlice'
import { setUserCurrentLocation } from './core/session/userSlice'
import { ListenerNames } from './core/signals/channels'
import { emit } from './core/signals/eventBus'
import { askFreeBoost } from './features/boost/offer/requests'
import { buyBoost } from './features/boost/paying/buyBoost'
import { subscribe } from './features/boost/premium/membership'
import type { BoostKind } from './features/boost/types'
import { addContactUs } from './features/business/inquiries/requests'
import { placePurchase } from './features/checkout/placePurchase'
import { checkoutIn, nowhere, saved } from './features/checkout/testing'
import type { CommentSource } from './features/content/CommentSource'
import { placeOrder } from './features/deals/buying/placeOrder'
import { getQuote } from './features/deals/requests'
import { changeD2DBuyer } from './features/doorToDoor/buyerSlice'
import { fetchD2DCharges } from './features/delivery/requests'
import { chargeFields } from './features/doorToDoor/rules/doorToDoorForm'
import { editDelivery } from './features/doorToDoor/editDelivery'
import { commentsOf } from './features/events/page/commentsOf'
import { bookDelivery } from './features/onDemandDelivery/booking/bookDelivery'
import { changeODD } from './features/onDemandDelivery/bookingSlice'
import { fillBooking } from './features/onDemandDelivery/testing'
import { orderDetails } from './features/orderRecord/orderDetails'
import { giveTip } from './features/orderRecord/review/requests'
import { sendCancellation } from './features/orders/cancel/sendCancellation'
import { sendDispute } from './features/orders/dispute/sendDispute'
import { postComments } from './features/posts/page/postComments'
import { productDetails } from './features/product/productDetails'
import { addProductReview } from './features/product/requests'
import { startPurchase } from './features/purchase/buyNowSlice'
import { sendShare } from './features/sharing/sheet/sendShare'
import { choiceForNewItem, type ShareChoice } from './features/sharing/sheet/shareChoice'
import { addDelivery } from './features/shipping/homeDelivery/addDelivery'
import { holdsPhotos } from './navigation/settleLater'
import { declaredPaths } from './testing/declaredPaths'
import { savedForms, type SavedForm } from './testing/savedForms'
import { standInScreens } from './testing/standInScreens'
import { startApp, type TestApp } from './testing/startApp'
import { filePart } from './toolkit/upload/filePart'
import { sendUpload } from './toolkit/upload/sendUpload'

vi.mock('./core/api/post', { spy: true })

/** Changed, a form says this. */
const news = 'Later'
const photo = { uri: 'data:image/webp;base64,UklGRhIAAABXRUJQVlA4TAYAAAAvQWxvAGs=', name: 'a.webp', video: false }

const teapot = idOfThing('stoneware-teapot')
const town = { zipcode: '07040', city: 'Maplewood', state: 'NJ' }

/** What the screens of a form have. */
type Form = ReturnType<TestApp['openForm']> & Pick<TestApp, 'backend'>

interface Filled {
  /** Gives whether it has been done. */
  send: () => Promise<unknown>
  /** Where the form can be changed before it is sent again. */
  change?: () => unknown
  /** How many photos it has added. */
  photos?: number
}

/** Where something is sent, by whom, and how they fill it in. */
type Case = [path: string, who: Neighbour, fill: (form: Form) => Filled | Promise<Filled>]

const isOk = async (sent: Promise<{ ok: boolean } | undefined>) => (await sent)?.ok

/** A form that also edits, once it holds what is to be saved. */
function toSave({ pictures, show, write, send }: SavedForm, form: Form): Filled {
  show(form, [photo, ...pictures(form)])
  return { send: () => send(form), change: () => write(form, news), photos: 1 }
}

const savedCases = Object.fromEntries(
  Object.entries(savedForms).flatMap(([name, saved]): [string, Case][] => {
    const { paths, who, theos, begin, write, edit } = saved
    const add = async (form: Form) => {
      await begin(form)
      write(form, 'First')
      return toSave(saved, form)
    }
    const change = async (form: Form) => {
      await edit(form, theos)
      return toSave(saved, form)
    }
    return [
      [`a new ${name}`, [paths[0], who, add]],
      [`an edited ${name}`, [paths[1], 'theo', change]],
    ]
  }),
)

const buyTeapot = (path: string, offer?: { offerAmount: string }): Case => [
  path,
  'amara',
  async ({ dispatch, state }) => {
    await dispatch(productDetails.load(teapot))
    dispatch(startPurchase({ product_id: teapot, orderType: '2', pickUpLocation: ['201'], tax: '6.625', ...offer }))
    const checkout = checkoutIn(state(), { fromOffer: !!offer })
    return { send: async () => (await dispatch(placePurchase(checkout, saved, nowhere))) === 'placed' }
  },
]

const bringHome = (order: DemoOrder, deliveryAmount: string): Case => [
  OrdersApi.HOME_DELIVERY,
  'amara',
  async ({ dispatch }) => {
    const bought = (await dispatch(orderDetails.load(idOfOrder(order))))!
    const address = {
      ...town,
      name: 'Amara',
      addressLine1: '12 Oak St',
      addressLine2: '',
      tax: '6.625',
      deliveryAmount,
    }
    return { send: () => isOk(dispatch(addDelivery(bought, address, Number(deliveryAmount) ? saved : undefined))) }
  },
]

const boost = (path: string, price: string, day?: string): Case => [
  path,
  'theo',
  ({ state }) => {
    const [{ window, user }, item] = [state(), { kind: 'product', id: teapot } as const]
    const paying = { from: window.form, user: user.userData!, means: saved }
    return { send: () => isOk(buyBoost({ ...item, price, day }, paying)) }
  },
]

const boostForFree = (path: string, kind: BoostKind, id: string): Case => [
  path,
  'theo',
  ({ state }) => ({ send: () => isOk(askFreeBoost(kind, id, state().user.userData!)) }),
]

const addComment = (path: string, { add }: CommentSource): Case => [
  path,
  'amara',
  ({ state }) => ({ send: () => isOk(add({ comment: 'Yes', status: '1', replay_id: '' }, state().window.form!)) }),
]

const share = (choice: Partial<ShareChoice>): Case => [
  communityApi.SHARE_POST_COMMUNITY,
  'theo',
  () => ({ send: () => isOk(sendShare({ kind: 'product', id: teapot }, { ...choiceForNewItem, ...choice }, saved)) }),
]

const cases: Record<string, Case> = {
  ...savedCases,
  'an inquiry': [
    contactUsApi.ADD_CONTACT_US,
    'amara',
    ({ state }) => {
      const sender = { first_name: 'Amara', last_name: 'Reyes', phone_no: '', email: 'amara@vicinora.example' }
      const about = { seller_id: people.theo.user_id, type: '', type_id: '' } as const
      const draft = { ...sender, ...about, inquiry: 'Is it blue?' }
      const change = () => (draft.inquiry = news)
      return { send: () => isOk(addContactUs({ ...draft }, { from: state().window })), change }
    },
  ],
  'a comment on a post': addComment(feedcategoriesApi.FEED_COMMENT_ADD, postComments(theosPosts.forMakers.id, 0)),
  'a comment on an event': addComment(EVENT_APIS.ADD_EVENT_COOMENT, commentsOf(idOfEvent('Courtyard jazz night'))),
  'a review': [
    productApi.PRODUCT_ADD_REVIEW,
    'amara',
    ({ state }) => {
      const stars = { product_id: teapot, type: '1', rating: 4 }
      const draft = { ...stars, description: 'Good', 'image[]': [filePart(photo)] }
      const change = () => (draft.description = news)
      return { send: () => isOk(addProductReview({ ...draft }, { from: state().window })), change, photos: 1 }
    },
  ],
  'an order': buyTeapot(productApi.ORDER),
  'an offer': buyTeapot(productApi.MAKE_OFFER, { offerAmount: '60' }),
  'a changed delivery': [
    OrdersApi.EDIT_D2D_ORDER_API,
    'amara',
    async ({ backend, dispatch, state }) => {
      const order_id = idOfOrder('freshDoorToDoor')
      await dispatch(editDelivery(order_id))
      const items = state().D2DBuyer.items.map((item) => ({ ...item, photo: [photo] }))
      const change = (D2DDescribe: string) => dispatch(changeD2DBuyer({ ...state().D2DBuyer, items, D2DDescribe }))
      change('Mind the dog.')
      const { product, doorToDoor } = checkoutIn(state())
      const { miles } = findDelivery(backend.db, findOrder(backend.db, order_id)!.delivery_id)!
      const { data } = await fetchD2DCharges({ ...chargeFields(doorToDoor, product), miles })
      dispatch(changeD2DBuyer({ ...state().D2DBuyer, D2DCharges: { ...data!, miles } }))
      const send = () => dispatch(placePurchase(checkoutIn(state(), { editsInPlace: true }), saved, nowhere))
      return { send: async () => (await send()) === 'placed', photos: 1 }
    },
  ],
  vouchers: [
    DEALS_APIS.DEALS_BUY,
    'amara',
    async ({ backend, dispatch }) => {
      const deals_id = idOfDeal('firstBowl')
      const { id } = optionsOf(backend.db, deals_id)[0]!
      const { data } = await getQuote({ deals_id, sel_option: JSON.stringify([{ option_id: id, quantity: '1' }]) })
      return { send: () => isOk(dispatch(placeOrder(data!, [{ id, qty: '1' }], saved))) }
    },
  ],
  'an on-demand delivery': [
    OnDemandDeliveryAPI.ADD_ON_DEMAND_DELIVERY,
    'amara',
    async (form) => {
      await fillBooking(form)
      const items = form.state().onDemandDelivery.items.map((item) => ({ ...item, photo: [photo] }))
      form.dispatch(changeODD({ items }))
      return { send: () => isOk(form.dispatch(bookDelivery(saved, () => {}))), photos: 1 }
    },
  ],
  'a home delivery': bringHome('forPaidDelivery', '4.99'),
  'a free home delivery': bringHome('forFreeDelivery', '0'),
  'a tip': [
    ReviewApis.ADD_TIP,
    'amara',
    async ({ dispatch }) => {
      const order = (await dispatch(orderDetails.load(idOfOrder('driverArrived'))))!
      return { send: () => isOk(giveTip(order, 'buyer', '4')) }
    },
  ],
  'a cancelled order': [
    OrdersApi.CANCEL_ORDER,
    'amara',
    async ({ dispatch }) => {
      const order = (await dispatch(orderDetails.load(idOfOrder('freshDoorToDoor'))))!
      const plan = { quantity: 1, reason: '', isOnlyDelivery: false, cancelFee: 0, promo: null }
      return { send: () => dispatch(sendCancellation({ order, role: 'buyer', ...plan })) }
    },
  ],
  'a dispute': [
    OrdersApi.ADD_DISPUTE,
    'amara',
    async ({ dispatch, state }) => {
      const order = (await dispatch(orderDetails.load(idOfOrder('collected'))))!
      const contact = { email: 'amara@vicinora.example', phoneno: '973-555-0102', contactedSeller: false }
      const draft = { ...contact, pro_with_order: '1', description: 'It leaks.' }
      const change = () => (draft.description = news)
      return { send: () => isOk(sendDispute(order, 'Amara', draft, state().window.form)), change }
    },
  ],
  'a boost': boost(boostIsEnable.PAID_BOOST, '2.99'),
  'a promotion': boost(boostIsEnable.PAID_PROMOTE, '7.99', '7'),
  'a free boost of a listing': boostForFree(productApi.UPDATE_BOOST, 'product', teapot),
  'a free boost of a post': boostForFree(
    boostIsEnable.STORY_BOOST,
    'post',
    idOfPost('The kiln is open, and nothing cracked'),
  ),
  'a free boost of an event': boostForFree(boostIsEnable.EVENT_BOOST, 'event', idOfEvent('We open the kiln')),
  'a free boost of a deal': boostForFree(boostIsEnable.DEAL_BOOST, 'deal', idOfDeal('firstBowl')),
  'a free boost of a job': boostForFree(boostIsEnable.JOB_BOOST, 'job', '60043'),
  'a free boost of a profile': boostForFree(boostIsEnable.PROFILE_BOOST, 'profile', people.theo.user_id),
  Premium: [
    subscriptionApi.CREATE_SUBSCRIPTION,
    'amara',
    async ({ backend, dispatch, state }) => {
      const plan = (await backend.post(subscriptionApi.GET_SUBSCRIPTION_PLAN)).data!
      return { send: () => isOk(dispatch(subscribe(state().user.userData!, plan, saved))) }
    },
  ],
  'a share': share({ free: [communities.makers.id] }),
  'a share for a fee': share({
    paid: { id: communities.market.id, fee: { name: communities.market.name, price: '3.00' } },
  }),
}

test('each request that may be lost in doubt has its case here', async () => {
  expect((await declaredPaths(({ once, uncertain }) => once || uncertain)).sort()).toEqual(
    [...new Set(Object.values(cases).map(([path]) => path))].sort(),
  )
})

/** All tables but those that only remember what was asked and shown. */
const tablesOf = ({ db }: TestApp['backend']) =>
  db.all<{ name: string }>(
    "SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT IN ('payment_attempt', 'media_shown')",
  )

/** How many rows each table has. */
const counted = (backend: TestApp['backend']) =>
  tablesOf(backend).map(({ name }) => ({ name, ...backend.db.get<object>(`SELECT count(*) AS rows FROM "${name}"`) }))

/** Whether a record has taken the changes of its form. */
const hasNews = (backend: TestApp['backend']) =>
  tablesOf(backend).some(({ name }) => JSON.stringify(backend.db.all(`SELECT * FROM "${name}"`)).includes(news))

async function begin(who: Neighbour, fill: Case[2]) {
  const app = await startApp()
  await Promise.all([app.logIn(who), app.dispatch(fetchSettings())])
  app.dispatch(setUserCurrentLocation({ zip: '07040', address: 'Maplewood, NJ', lat: null, long: null }))
  const filled = await fill({ ...app.openForm('form'), backend: app.backend })
  const { open, leave, whenOnline } = standInScreens()
  open('form')
  /** They are told this, and nothing else, once there is a connection. */
  const hear = async (words: RegExp) => {
    app.toasts.splice(0)
    await whenOnline(() => expect(app.toasts).toEqual([expect.stringMatching(words)]))
  }
  return { app, leave, hear, ...filled }
}

/** All photos that are still on their way. */
async function uploadPhotos({ dispatch, state }: TestApp) {
  for (let next; (next = state().backgroundUpload.apiUploadData);) await dispatch(sendUpload(next))
}

test.each(Object.entries(cases))('%s, sent again after lost answers, is there once', async (_, [path, who, fill]) => {
  const { app, send, change, photos = 0 } = await begin(who, fill)
  app.intercept(path, () => Promise.reject(new Error('Lost on its way.')))
  app.loseNext(path)
  // Some are asked again by themselves.
  expect(await send()).toBeFalsy()
  if (app.requests.filter((sent) => sent.path === path).length < 2) expect(await send()).toBeFalsy()
  const after = counted(app.backend)
  change?.()
  app.loseNext(path)
  expect((await send()) || (await send()), app.toasts.join()).toBeTruthy()
  expect(counted(app.backend)).toEqual(after)
  expect(!change || hasNews(app.backend)).toBe(true)
  await uploadPhotos(app)
  expect(readdirSync(app.backend.uploads)).toHaveLength(photos)
  expect(app.questions).toEqual([])
  // Nothing that was done is told as refused.
  for (const text of app.toasts) expect(text).toMatch(/^network error|^Some error occurred|successfully\.$/i)
})

test.each(Object.entries(cases))('whoever leaves %s without an answer hears of it', async (_, [path, who, fill]) => {
  const { app, send, photos = 0, leave, hear } = await begin(who, fill)
  let isSecond = false
  app.loseNext(path)
  app.intercept(path, (pass) => (isSecond ? Promise.resolve() : pass()).then(() => Promise.reject(new Error('Lost.'))))
  expect(await send()).toBeFalsy()
  const after = counted(app.backend)
  // Some are asked again by themselves. What is pressed again, and never arrives, is still the same.
  isSecond = true
  if (app.requests.filter((sent) => sent.path === path).length < 2) expect(await send()).toBeFalsy()
  leave()
  await hear(/^You|successfully\.$/)
  expect(counted(app.backend)).toEqual(after)
  await uploadPhotos(app)
  expect(readdirSync(app.backend.uploads)).toHaveLength(photos)
})

// After a restart, every form is another one. An offer takes the place of the earlier one.
test.each([
  ...['an order', 'vouchers', 'an on-demand delivery', 'a home delivery', 'a tip'],
  ...['a boost', 'a promotion', 'Premium', 'a share for a fee'],
])('%s is not paid again unasked from another form after a lost answer', async (name) => {
  const [path, who, fill] = cases[name]!
  const { app, send } = await begin(who, fill)
  app.loseNext(path)
  await send()
  const after = counted(app.backend)
  const another = await fill({ ...app.openForm('another'), backend: app.backend })
  await another.send()
  expect(counted(app.backend)).toEqual(after)
})

test.each([...Object.keys(savedCases), 'an inquiry', 'a review', 'a dispute'])(
  'whoever leaves %s of which only an earlier version has arrived hears that',
  async (name) => {
    const [path, who, fill] = cases[name]!
    const { app, send, change, leave, hear } = await begin(who, fill)
    app.loseNext(path)
    expect(await send()).toBeFalsy()
    change!()
    app.intercept(path, () => Promise.reject(new Error('Lost on its way.')))
    expect(await send()).toBeFalsy()
    expect(hasNews(app.backend)).toBe(false)
    leave()
    await hear(/\. But your last changes have not been saved\.$/)
  },
)

test.each([
  ['a new post', feedcategoriesApi.FEED_DELETE, 'story_id'],
  ['a new listing', productApi.DELETE_PRODUCT, 'product_id'],
] as const)('whoever has deleted %s elsewhere isn’t told that it has been added', async (name, deletion, key) => {
  const [path, who, fill] = cases[name]!
  const { app, send, leave } = await begin(who, fill)
  const { backend } = app
  app.loseNext(path)
  expect(await send()).toBeFalsy()
  const { made } = backend.db.get<{ made: string }>('SELECT made FROM payment_attempt')!
  expect(await backend.post(deletion, { ...backend.signIn(who), [key]: made } as never)).toMatchObject({ status: true })
  app.toasts.splice(0)
  leave()
  await vi.waitFor(() => expect(holdsPhotos()).toBe(false), 10_000)
  expect(app.toasts).toEqual([])
})

test.each(['a new listing', 'an edited listing', 'a new event', 'an edited event'])(
  '%s that never arrived is sent once more for whoever has gone home with that promise',
  async (name) => {
    const [path, who, fill] = cases[name]!
    const { app, send, change, photos, leave, hear } = await begin(who, fill)
    change?.()
    app.intercept(path, () => Promise.reject(new Error('Lost on its way.')))
    expect(await send()).toBeFalsy()
    emit(ListenerNames.SESSION.GO_HOME, 'form')
    leave()
    await hear(/successfully/)
    expect(hasNews(app.backend)).toBe(true)
    await uploadPhotos(app)
    expect(readdirSync(app.backend.uploads)).toHaveLength(photos!)
  },
)
