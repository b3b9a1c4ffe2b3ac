import { isDeepStrictEqual } from 'node:util'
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
import { idOfOrder } from '../server/features/orders/demo/demoOrders'
import { theosPosts } from '../server/features/posts/demo/demoPosts'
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
  OrdersApi,
  productApi,
  subscriptionApi,
} from './core/api/endpoints'
import { fetchSettings } from './core/session/settingsSlice'
import { setUserCurrentLocation } from './core/session/userSlice'
import { setListingPlace } from './features/accounts/listingPlace'
import { askFreeBoost } from './features/boost/offer/requests'
import { buyBoost } from './features/boost/paying/buyBoost'
import { subscribe } from './features/boost/premium/membership'
import { beginPage } from './features/business/form/beginPage'
import { changeBusiness, fillBusiness } from './features/business/form/businessDraftSlice'
import { savePage } from './features/business/form/savePage'
import { addContactUs } from './features/business/inquiries/requests'
import { businessKind, profileType } from './features/business/rules/codes'
import { placePurchase } from './features/checkout/placePurchase'
import { checkoutIn, nowhere, saved } from './features/checkout/testing'
import { changeCommunity, emptyCommunity } from './features/communities/communityFormSlice'
import { saveCommunity } from './features/communities/form/saveCommunity'
import type { CommunityDraft } from './features/communities/types'
import { placeOrder } from './features/deals/buying/placeOrder'
import { changeDeal, emptyDeal } from './features/deals/form/dealFormSlice'
import { saveDeal } from './features/deals/form/saveDeal'
import { getQuote } from './features/deals/requests'
import { changeEvent, emptyEvent } from './features/events/form/eventFormSlice'
import { saveEvent } from './features/events/form/saveEvent'
import { commentsOf } from './features/events/page/commentsOf'
import { saveJob } from './features/jobs/form/saveJob'
import { changeJob, emptyJob } from './features/jobs/jobFormSlice'
import { changeDraft } from './features/listing/addProductSlice'
import { saveListing } from './features/listing/submission/saveListing'
import { orderDetails } from './features/orderRecord/orderDetails'
import { postComments } from './features/posts/page/postComments'
import { changePost, emptyPost } from './features/posts/write/postFormSlice'
import { savePost } from './features/posts/write/savePost'
import { productDetails } from './features/product/productDetails'
import { addProductReview } from './features/product/requests'
import { startPurchase } from './features/purchase/buyNowSlice'
import { sendShare } from './features/sharing/sheet/sendShare'
import { choiceForNewItem } from './features/sharing/sheet/shareChoice'
import { addDelivery } from './features/shipping/homeDelivery/addDelivery'
import { network } from './platform/network'
import { startApp, type TestApp } from './testing/startApp'

const teapot = idOfThing('stoneware-teapot')
const form = { from: 'form' }
const town = { zipcode: '07040', city: 'Maplewood', state: 'NJ' }
const comment = { comment: 'Yes', status: '1', replay_id: '' } as const

/** Sends something, and gives whether it has been done. */
type Send = () => Promise<unknown>

/** Who sends something to an address, and what they fill in for it. */
type Case = [path: string, who: Neighbour, begin: (app: TestApp) => Send | Promise<Send>]

const isOk = async (sent: Promise<{ ok: boolean } | undefined>) => (await sent)?.ok

const buyTeapot = (path: string, offer?: { offerAmount: string }): Case => [
  path,
  'amara',
  async ({ dispatch, state }) => {
    await dispatch(productDetails.load(teapot))
    dispatch(startPurchase({ product_id: teapot, orderType: '2', pickUpLocation: ['201'], tax: '6.625', ...offer }))
    const checkout = checkoutIn(state(), { fromOffer: !!offer })
    return async () => (await dispatch(placePurchase(checkout, saved, nowhere))) === 'placed'
  },
]

const bringHome = (order: 'forPaidDelivery' | 'forFreeDelivery', deliveryAmount: string): Case => [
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
    return () => isOk(dispatch(addDelivery(bought, address, Number(deliveryAmount) ? saved : undefined)))
  },
]

const boost = (path: string, price: string, day?: string): Case => [
  path,
  'theo',
  ({ state }) => {
    const user = state().user.userData!
    return () => isOk(buyBoost({ kind: 'product', id: teapot, price, day }, { ...form, user, means: saved }))
  },
]

const cases: Record<string, Case> = {
  'a listing': [
    productApi.ADD_PRODUCT,
    'ben',
    ({ dispatch }) => {
      const category = categories.find(({ record }) => record.name === 'Books')!.record
      dispatch(changeDraft({ category, productTitle: 'Atlas', productCondition: '3', productPrice: '60' }))
      dispatch(setListingPlace({ zip: '07042', address: 'Montclair, NJ' }))
      return () => isOk(dispatch(saveListing()))
    },
  ],
  'a job': [
    jobsApi.JOB_ADD,
    'ben',
    ({ dispatch }) => {
      const { food } = jobCategories
      const kind = { jobCategory: food.category_id, shiftType: '1', workType: '2', employmentType: '1' }
      const place = { jobZipCode: '07040', city: 'Maplewood', phoneNumber: '9735550100' }
      dispatch(changeJob({ ...emptyJob, ...kind, ...place, jobTitle: 'Baker' }))
      return () => isOk(dispatch(saveJob(food)))
    },
  ],
  'a deal': [
    DEALS_APIS.ADD_DEALS,
    'theo',
    ({ dispatch }) => {
      const category = { category_id: '1', category_name: 'Food & Drink' }
      const dates = { start_date: '2030-03-01 00:00:00', end_date: '2030-03-31 23:59:59' }
      dispatch(changeDeal({ ...emptyDeal, ...town, ...dates, category, name: 'Brunch', venue_location: '12 Main St' }))
      return () => dispatch(saveDeal('10'))
    },
  ],
  'an event': [
    EVENT_APIS.ADD_EVENT,
    'theo',
    ({ dispatch }) => {
      const [start, end] = ['2030-06-12 19:30:00', '2030-06-12 22:00:00']
      const dates = { start_date: start, start_time: start, end_date: end, end_time: end, timezone: 'America/New_York' }
      const kind = { type: '2', event_privacy: '1', category: eventCategories.neighbours } as const
      dispatch(changeEvent({ ...emptyEvent, ...town, ...dates, ...kind, name: 'Walk', address: '31 Baker Street' }))
      return () => dispatch(saveEvent())
    },
  ],
  'a post': [
    feedcategoriesApi.FEED_ADD_FEED,
    'amara',
    ({ dispatch }) => {
      dispatch(changePost({ ...emptyPost, feedTitle: '<div>Hello</div>' }))
      return () => isOk(dispatch(savePost()))
    },
  ],
  'a community': [
    communityApi.COMMUNITY_ADD,
    'amara',
    ({ backend, dispatch }) => {
      const { garden } = communityCategories
      const image = { uri: `${backend.address}/uploads/products/amphora.webp`, video: false }
      const country = { country_id: 'US', country_name: 'United States', states: [], cities: [], selectedOption: 'all' }
      const zipCode = [country] as CommunityDraft['zipCode']
      dispatch(
        changeCommunity({ ...emptyCommunity, category: garden.category_id, groupName: 'Tomatoes', image, zipCode }),
      )
      return () => isOk(dispatch(saveCommunity(garden)))
    },
  ],
  'a business page': [
    BusinessApi.ADD_BUSINESS,
    'amara',
    async ({ dispatch }) => {
      const store_category = [{ category_id: idOfCategory('garden'), category_name: 'Home & Garden' }]
      const kind = { Address: businessKind.online, zipcode: '', profileType: profileType.creator }
      dispatch(fillBusiness((await dispatch(beginPage())).data!))
      dispatch(changeBusiness({ ...kind, shopName: 'Reyes Seeds', store_category }))
      return () => isOk(dispatch(savePage()))
    },
  ],
  'an inquiry': [
    contactUsApi.ADD_CONTACT_US,
    'amara',
    () => {
      const sender = { first_name: 'Amara', last_name: 'Reyes', phone_no: '', email: 'amara@vicinora.example' }
      const about = { seller_id: people.theo.user_id, type: '', type_id: '' } as const
      return () => isOk(addContactUs({ ...sender, ...about, inquiry: 'Is it blue?' }, form))
    },
  ],
  'a comment on a post': [
    feedcategoriesApi.FEED_COMMENT_ADD,
    'amara',
    () => () => isOk(postComments(theosPosts.forMakers.id, 0).add(comment, form.from)),
  ],
  'a comment on an event': [
    EVENT_APIS.ADD_EVENT_COOMENT,
    'amara',
    () => () => isOk(commentsOf(idOfEvent('Courtyard jazz night')).add(comment, form.from)),
  ],
  'a review': [
    productApi.PRODUCT_ADD_REVIEW,
    'amara',
    () => {
      const photo = {
        uri: 'data:image/webp;base64,UklGRhIAAABXRUJQVlA4TAYAAAAvQWxvAGs=',
        name: 'a',
        type: 'image/webp',
      }
      const review = { product_id: teapot, type: '1', description: 'Good', rating: 4, 'image[]': [photo] }
      return () => isOk(addProductReview(review, form))
    },
  ],
  'an order': buyTeapot(productApi.ORDER),
  'an offer': buyTeapot(productApi.MAKE_OFFER, { offerAmount: '60' }),
  vouchers: [
    DEALS_APIS.DEALS_BUY,
    'amara',
    async ({ backend, dispatch }) => {
      const deals_id = idOfDeal('firstBowl')
      const { id } = optionsOf(backend.db, deals_id)[0]!
      const { data } = await getQuote({ deals_id, sel_option: JSON.stringify([{ option_id: id, quantity: '1' }]) })
      return () => isOk(dispatch(placeOrder(data!, [{ id, qty: '1' }], saved)))
    },
  ],
  'a home delivery': bringHome('forPaidDelivery', '4.99'),
  'a free home delivery': bringHome('forFreeDelivery', '0'),
  'a boost': boost(boostIsEnable.PAID_BOOST, '2.99'),
  'a promotion': boost(boostIsEnable.PAID_PROMOTE, '7.99', '7'),
  'a free boost': [
    productApi.UPDATE_BOOST,
    'theo',
    ({ state }) =>
      () =>
        isOk(askFreeBoost('product', teapot, state().user.userData!)),
  ],
  Premium: [
    subscriptionApi.CREATE_SUBSCRIPTION,
    'amara',
    async ({ backend, dispatch, state }) => {
      const plan = (await backend.post(subscriptionApi.GET_SUBSCRIPTION_PLAN)).data!
      return () => isOk(dispatch(subscribe(state().user.userData!, plan, saved)))
    },
  ],
  'a share for a fee': [
    communityApi.SHARE_POST_COMMUNITY,
    'theo',
    () => {
      const { id, name } = communities.market
      const choice = { ...choiceForNewItem, paid: { id, fee: { name, price: '3.00' } } }
      return () => isOk(sendShare({ kind: 'product', id: teapot }, choice, saved))
    },
  ],
}

/** How many rows each table has. */
function counted({ db }: TestApp['backend']) {
  const tables = db.all<{ name: string }>("SELECT name FROM sqlite_master WHERE type = 'table'")
  const others = tables.filter(({ name }) => name !== 'payment_attempt')
  return others.map(({ name }) => ({ name, ...db.get<object>(`SELECT count(*) AS rows FROM "${name}"`) }))
}

async function begin(who: Neighbour, prepare: Case[2]) {
  const app = await startApp()
  await Promise.all([app.logIn(who), app.dispatch(fetchSettings())])
  app.dispatch(setUserCurrentLocation({ zip: '07040', address: 'Maplewood, NJ', lat: null, long: null }))
  return { app, send: await prepare(app) }
}

test.each(Object.entries(cases))(
  '%s, sent again after lost answers, is there once',
  async (_, [path, who, prepare]) => {
    const { app, send } = await begin(who, prepare)
    const before = counted(app.backend)
    app.intercept(path, () => Promise.reject(new Error('Lost on its way.')))
    app.loseNext(path)
    // Some are asked again by themselves.
    while (isDeepStrictEqual(counted(app.backend), before)) expect(await send()).toBeFalsy()
    const after = counted(app.backend)
    app.loseNext(path)
    expect((await send()) || (await send())).toBeTruthy()
    expect(counted(app.backend)).toEqual(after)
    expect(app.questions).toEqual([])
  },
)

test.each(Object.entries(cases))('whoever leaves %s without an answer hears of it', async (_, [path, who, prepare]) => {
  let goOnline = () => {}
  const onOnline = vi.spyOn(network, 'onOnline').mockImplementation((listener) => {
    goOnline = listener
    return () => {}
  })
  onTestFinished(() => onOnline.mockRestore())
  const { app, send } = await begin(who, prepare)
  app.loseNext(path)
  app.loseNext(path)
  expect(await send()).toBeFalsy()
  await vi.waitFor(() => {
    goOnline()
    expect(app.toasts.at(-1)).toMatch(/^You|successfully/)
  }, 5000)
})
