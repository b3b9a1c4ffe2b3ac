import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, onTestFinished, test, vi } from 'vitest'
import { people, type Neighbour } from '../server/features/accounts/demoPeople'
import { idOfCategory } from '../server/features/business/demo/demoPages'
import { communityCategories } from '../server/features/communities/categories'
import { communities } from '../server/features/communities/demoCommunities'
import { optionsOf } from '../server/features/deals/deals'
import { idOfDeal } from '../server/features/deals/demo/dealList'
import { eventCategories } from '../server/features/events/categories'
import { idOfEvent } from '../server/features/events/demo/demoEvents'
import { jobCategories } from '../server/features/jobs/categories'
import { findDelivery } from '../server/features/delivery/deliveries'
import { findOrder } from '../server/features/orders/orders'
import { theosJobs } from '../server/features/jobs/demo/jobTexts'
import { idOfOrder, type DemoOrder } from '../server/features/orders/demo/demoOrders'
import { idOfPost, theosPosts } from '../server/features/posts/demo/demoPosts'
import { categories } from '../server/features/product/categoryTree'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import {
  boostIsEnable,
  BusinessApi,
  communityApi,
  contactUsApi,
  DEALS_APIS,
  EVENT_APIS,
  feedcategoriesApi,
  jobsApi,
  OnDemandDeliveryAPI,
  OrdersApi,
  productApi,
  ReviewApis,
  subscriptionApi,
} from './core/api/endpoints'
import { post } from './core/api/post'
import { fetchSettings } from './core/session/settingsSlice'
import { setUserCurrentLocation } from './core/session/userSlice'
import { ListenerNames } from './core/signals/channels'
import { emit } from './core/signals/eventBus'
import { setListingPlace } from './features/accounts/listingPlace'
import { askFreeBoost } from './features/boost/offer/requests'
import { buyBoost } from './features/boost/paying/buyBoost'
import { subscribe } from './features/boost/premium/membership'
import type { BoostKind } from './features/boost/types'
import { beginPage } from './features/business/form/beginPage'
import { changeBusiness, fillBusiness } from './features/business/form/businessDraftSlice'
import { savePage } from './features/business/form/savePage'
import { addContactUs } from './features/business/inquiries/requests'
import { businessKind, profileType } from './features/business/rules/codes'
import { placePurchase } from './features/checkout/placePurchase'
import { checkoutIn, nowhere, saved } from './features/checkout/testing'
import { changeCommunity, emptyCommunity, fillCommunity } from './features/communities/communityFormSlice'
import { askForOwn } from './features/communities/form/askForOwn'
import { draftOf as communityDraftOf } from './features/communities/form/draftOf'
import { saveCommunity } from './features/communities/form/saveCommunity'
import type { CommunityDraft } from './features/communities/types'
import type { CommentSource } from './features/content/CommentSource'
import { placeOrder } from './features/deals/buying/placeOrder'
import { changeDeal, emptyDeal, fillDeal } from './features/deals/form/dealFormSlice'
import { loadDraft as loadDeal } from './features/deals/form/loadDraft'
import { saveDeal } from './features/deals/form/saveDeal'
import { getQuote } from './features/deals/requests'
import { changeD2DBuyer } from './features/doorToDoor/buyerSlice'
import { fetchD2DCharges } from './features/delivery/requests'
import { chargeFields } from './features/doorToDoor/rules/doorToDoorForm'
import { editDelivery } from './features/doorToDoor/editDelivery'
import { changeEvent, emptyEvent, fillEvent } from './features/events/form/eventFormSlice'
import { loadDraft as loadEvent } from './features/events/form/loadDraft'
import { saveEvent } from './features/events/form/saveEvent'
import { commentsOf } from './features/events/page/commentsOf'
import { draftOf as jobDraftOf } from './features/jobs/form/draftOf'
import { getOwnJob } from './features/jobs/form/getOwnJob'
import { saveJob } from './features/jobs/form/saveJob'
import { changeJob, emptyJob, fillJob } from './features/jobs/jobFormSlice'
import { changeDraft } from './features/listing/addProductSlice'
import { editListing } from './features/listing/editListing'
import { saveListing } from './features/listing/submission/saveListing'
import { bookDelivery } from './features/onDemandDelivery/booking/bookDelivery'
import { changeODD } from './features/onDemandDelivery/bookingSlice'
import { fillBooking } from './features/onDemandDelivery/testing'
import { orderDetails } from './features/orderRecord/orderDetails'
import { giveTip } from './features/orderRecord/review/requests'
import { sendCancellation } from './features/orders/cancel/sendCancellation'
import { sendDispute } from './features/orders/dispute/sendDispute'
import { loadPostForEdit } from './features/posts/loadPostForEdit'
import { postComments } from './features/posts/page/postComments'
import { changePost, emptyPost, fillPost } from './features/posts/write/postFormSlice'
import { savePost } from './features/posts/write/savePost'
import { productDetails } from './features/product/productDetails'
import { addProductReview } from './features/product/requests'
import { startPurchase } from './features/purchase/buyNowSlice'
import { sendShare } from './features/sharing/sheet/sendShare'
import { choiceForNewItem, type ShareChoice } from './features/sharing/sheet/shareChoice'
import { addDelivery } from './features/shipping/homeDelivery/addDelivery'
import { navigationRef } from './navigation/RootNavigation'
import { network } from './platform/network'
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

/** The forms that also edit, once they hold what is to be saved. */
const toSave = {
  listing({ dispatch, state }: Form): Filled {
    dispatch(changeDraft({ uploadImage: [...state().addProduct.uploadImage, photo] }))
    const change = () => dispatch(changeDraft({ productTitle: news }))
    return { send: () => isOk(dispatch(saveListing())), change, photos: 1 }
  },
  job({ dispatch, state }: Form): Filled {
    const category = Object.values(jobCategories).find((one) => one.category_id === state().jobForm.jobCategory)!
    dispatch(changeJob({ companyLogo: photo }))
    const change = () => dispatch(changeJob({ jobTitle: news }))
    return { send: () => isOk(dispatch(saveJob(category))), change, photos: 1 }
  },
  deal({ dispatch, state }: Form): Filled {
    dispatch(changeDeal({ images: [...state().dealForm.images, photo] }))
    return { send: () => dispatch(saveDeal('10')), change: () => dispatch(changeDeal({ name: news })), photos: 1 }
  },
  event({ dispatch, state }: Form): Filled {
    dispatch(changeEvent({ images: [...state().eventForm.images, photo] }))
    return { send: () => dispatch(saveEvent()), change: () => dispatch(changeEvent({ name: news })), photos: 1 }
  },
  post({ dispatch, state }: Form): Filled {
    dispatch(changePost({ uploadImage: [...state().feedcategoryList.uploadImage, photo] }))
    const change = () => dispatch(changePost({ feedTitle: `<div>${news}</div>` }))
    return { send: () => isOk(dispatch(savePost())), change, photos: 1 }
  },
  community({ dispatch }: Form): Filled {
    dispatch(changeCommunity({ image: photo }))
    const change = () => dispatch(changeCommunity({ groupName: news }))
    return { send: () => isOk(dispatch(saveCommunity(communityCategories.garden))), change, photos: 1 }
  },
  page({ dispatch }: Form): Filled {
    dispatch(changeBusiness({ profile: photo }))
    const change = () => dispatch(changeBusiness({ shopName: news }))
    return { send: () => isOk(dispatch(savePage())), change, photos: 1 }
  },
}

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
  'a listing': [
    productApi.ADD_PRODUCT,
    'ben',
    (form) => {
      const category = categories.find(({ record }) => record.name === 'Books')!.record
      form.dispatch(changeDraft({ category, productTitle: 'Atlas', productCondition: '3', productPrice: '60' }))
      form.dispatch(setListingPlace({ zip: '07042', address: 'Montclair, NJ' }))
      return toSave.listing(form)
    },
  ],
  'an edited listing': [
    productApi.EDIT_PRODUCT,
    'theo',
    async (form) => {
      await form.dispatch(editListing(teapot))
      return toSave.listing(form)
    },
  ],
  'a job': [
    jobsApi.JOB_ADD,
    'ben',
    (form) => {
      const kind = { jobCategory: jobCategories.food.category_id, shiftType: '1', workType: '2', employmentType: '1' }
      const place = { jobZipCode: '07040', city: 'Maplewood', phoneNumber: '9735550100' }
      form.dispatch(changeJob({ ...emptyJob, ...kind, ...place, jobTitle: 'Baker' }))
      return toSave.job(form)
    },
  ],
  'an edited job': [
    jobsApi.JOB_EDIT,
    'theo',
    async (form) => {
      form.dispatch(fillJob(jobDraftOf((await getOwnJob(theosJobs.forMakers.id)).data!)))
      return toSave.job(form)
    },
  ],
  'a deal': [
    DEALS_APIS.ADD_DEALS,
    'theo',
    (form) => {
      const category = { category_id: '1', category_name: 'Food & Drink' }
      const dates = { start_date: '2030-03-01 00:00:00', end_date: '2030-03-31 23:59:59' }
      const deal = { ...emptyDeal, ...town, ...dates, category, name: 'Brunch', venue_location: '12 Main St' }
      form.dispatch(changeDeal(deal))
      return toSave.deal(form)
    },
  ],
  'an edited deal': [
    DEALS_APIS.EDIT_DEALS,
    'theo',
    async (form) => {
      form.dispatch(fillDeal((await form.dispatch(loadDeal(idOfDeal('firstBowl')))).data!))
      return toSave.deal(form)
    },
  ],
  'an event': [
    EVENT_APIS.ADD_EVENT,
    'theo',
    (form) => {
      const [start, end] = ['2030-06-12 19:30:00', '2030-06-12 22:00:00']
      const dates = { start_date: start, start_time: start, end_date: end, end_time: end, timezone: 'America/New_York' }
      const kind = { type: '2', event_privacy: '1', category: eventCategories.neighbours } as const
      const event = { ...emptyEvent, ...town, ...dates, ...kind, name: 'Walk', address: '31 Baker Street' }
      form.dispatch(changeEvent(event))
      return toSave.event(form)
    },
  ],
  'an edited event': [
    EVENT_APIS.EDIT_EVENT,
    'theo',
    async (form) => {
      form.dispatch(fillEvent((await form.dispatch(loadEvent(idOfEvent('We open the kiln')))).data!))
      return toSave.event(form)
    },
  ],
  'a post': [
    feedcategoriesApi.FEED_ADD_FEED,
    'amara',
    (form) => {
      form.dispatch(changePost({ ...emptyPost, feedTitle: '<div>Hello</div>' }))
      return toSave.post(form)
    },
  ],
  'an edited post': [
    feedcategoriesApi.FEED_EDIT_DATA,
    'theo',
    async (form) => {
      form.dispatch(fillPost((await form.dispatch(loadPostForEdit(theosPosts.forMakers.id))).data!))
      return toSave.post(form)
    },
  ],
  'a community': [
    communityApi.COMMUNITY_ADD,
    'amara',
    (form) => {
      const country = { country_id: 'US', country_name: 'United States', states: [], cities: [], selectedOption: 'all' }
      const zipCode = [country] as CommunityDraft['zipCode']
      const category = communityCategories.garden.category_id
      form.dispatch(changeCommunity({ ...emptyCommunity, category, groupName: 'Tomatoes', zipCode }))
      return toSave.community(form)
    },
  ],
  'an edited community': [
    communityApi.COMMUNITY_EDIT,
    'theo',
    async (form) => {
      form.dispatch(fillCommunity(communityDraftOf((await form.dispatch(askForOwn(communities.makers.id))).data!)))
      return toSave.community(form)
    },
  ],
  'a business page': [
    BusinessApi.ADD_BUSINESS,
    'amara',
    async (form) => {
      const store_category = [{ category_id: idOfCategory('garden'), category_name: 'Home & Garden' }]
      const kind = { Address: businessKind.online, zipcode: '', profileType: profileType.creator }
      form.dispatch(fillBusiness((await form.dispatch(beginPage())).data!))
      form.dispatch(changeBusiness({ ...kind, shopName: 'Reyes Seeds', store_category }))
      return toSave.page(form)
    },
  ],
  'an edited business page': [
    BusinessApi.EDIT_BUSINESS,
    'theo',
    async (form) => {
      form.dispatch(fillBusiness((await form.dispatch(beginPage())).data!))
      return toSave.page(form)
    },
  ],
  'an inquiry': [
    contactUsApi.ADD_CONTACT_US,
    'amara',
    ({ state }) => {
      const sender = { first_name: 'Amara', last_name: 'Reyes', phone_no: '', email: 'amara@vicinora.example' }
      const about = { seller_id: people.theo.user_id, type: '', type_id: '' } as const
      const draft = { ...sender, ...about, inquiry: 'Is it blue?' }
      const change = () => (draft.inquiry = news)
      return { send: () => isOk(addContactUs({ ...draft }, { from: state().window.form })), change }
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
      return { send: () => isOk(addProductReview({ ...draft }, { from: state().window.form })), change, photos: 1 }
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

const featureFiles = () => {
  const folder = join(import.meta.dirname, 'features')
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' })
  return files.filter((file) => /(?<!test)\.tsx?$/.test(file)).map((file) => join(folder, file))
}

/** Where requests are sent that are declared to be done once, or may have been done without an answer. */
async function declaredPaths() {
  for (const file of featureFiles()) {
    if (/core\/api\/post'[^]*\b(once|uncertain)\b/.test(readFileSync(file, 'utf8'))) await import(file)
  }
  return vi.mocked(post).mock.calls.flatMap(([path, manner]) => (manner?.once || manner?.uncertain ? [path] : []))
}

test('each request that may be lost in doubt has its case here', async () => {
  expect((await declaredPaths()).sort()).toEqual([...new Set(Object.values(cases).map(([path]) => path))].sort())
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

  const stack = { routes: [{ key: 'form' }] }
  let onMove = () => {}
  let goOnline = () => {}
  const spies = [
    vi.spyOn(navigationRef, 'isReady').mockReturnValue(true),
    vi.spyOn(navigationRef, 'getRootState').mockReturnValue(stack as never),
    vi
      .spyOn(navigationRef, 'addListener')
      .mockImplementation((_, listener) => ((onMove = listener as never), () => {})),
    vi.spyOn(network, 'onOnline').mockImplementation((listener) => ((goOnline = listener), () => {})),
  ]
  const leave = () => {
    stack.routes = []
    onMove()
  }
  onTestFinished(() => {
    leave()
    spies.forEach((spy) => spy.mockRestore())
  })
  /** They are told this, and nothing else, once there is a connection. */
  const hear = async (words: RegExp) => {
    app.toasts.splice(0)
    await vi.waitFor(
      () => {
        goOnline()
        expect(app.toasts).toEqual([expect.stringMatching(words)])
      },
      { timeout: 5000, interval: 10 },
    )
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
  app.loseNext(path)
  app.loseNext(path)
  expect(await send()).toBeFalsy()
  const after = counted(app.backend)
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

test('whoever leaves an edit of which only an earlier version has arrived hears that', async () => {
  const [path, who, fill] = cases['an edited post']!
  const { app, send, change, leave, hear } = await begin(who, fill)
  app.loseNext(path)
  await send()
  change!()
  app.intercept(path, () => Promise.reject(new Error('Lost on its way.')))
  await send()
  leave()
  await hear(/^Post updated successfully\. But your last changes have not been saved\.$/)
})

test.each(['a listing', 'an edited listing', 'an event', 'an edited event'])(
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
