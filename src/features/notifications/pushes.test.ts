import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { OnDemandDeliveryAPI, OrdersApi, productApi } from '@/core/api/endpoints'
import { pauseSession } from '@/core/session/session'
import { updateUserData } from '@/core/session/userSlice'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import type { UserRecord } from '@/core/types'
import { setCurrentChatStr } from '@/features/chat/chatSlice'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import { RootNavigation } from '@/navigation/RootNavigation'
import { startApp, type TestApp } from '@/testing/startApp'
import { openNotification } from './list/openNotification'
import { receivePush } from './push/receivePush'
import { replacesBanner } from './push/replacesBanner'
import { routePush } from './push/routePush'
import type { NotificationRecord } from './types'

const trade = { seller_id: 7, productDetail: { product_id: '3' } }

/** The records that the server returns. */
const records: Record<string, object> = {
  [OrdersApi.ORDER_DETAILS]: { ...trade, order_id: '42' },
  [OrdersApi.OFFER_DETAILS]: { ...trade, offer_id: '9' },
  [OnDemandDeliveryAPI.ODD_ORDER_DETAILS]: { delivery_order_id: '5' },
  [productApi.PRODUCT_DETAIL]: { product_id: '3', user_id: '7' },
}

let app: TestApp
let loader: string[]
const navigation = { navigate: vi.fn() }

beforeEach(async () => {
  app = await startApp()
  navigation.navigate.mockClear()
  loader = []
  const { OPEN_LOADER, CLOSE_LOADER } = ListenerNames.LOADER
  for (const name of [OPEN_LOADER, CLOSE_LOADER]) onTestFinished(listen(name, () => loader.push(name)))
})

/** Answers the next request for each kind of record. */
function serveRecords() {
  for (const [path, data] of Object.entries(records)) app.answerNext(path, { status: true, data })
}

function logIn(user_id: string) {
  app.dispatch(updateUserData({ user_id, access_token: 'token' } as UserRecord))
  // The real server would end this made-up session when a push refreshes the badges.
  app.answerNext(OrdersApi.PENDING_BADGE_COUNTS, { status: true })
}

const json = JSON.stringify

test.each([
  ['the plain kind', { type: 'PRODUCT_DETAILS', id: '42' }, 'productDetail', { product_id: '42' }],
  [
    'the id in the type',
    { type: json({ type: 'FEED_DETAILS', id: 42 }), id: '7' },
    'FeedDetailScreen',
    { feed_id: '42' },
  ],
  [
    'an empty id there',
    { type: json({ type: 'SELLER_FOLLOW', id: '' }), id: '7' },
    'SellerProductsList',
    { sellerId: '7' },
  ],
  ['a chat message', { type: json({ type: 'CHAT', chat_str: '1-2-3' }) }, 'chatScreen', { jumpTo: 0 }],
])('a push opens its screen, also for guests: %s', async (_, payload, route, params) => {
  await app.dispatch(routePush(payload, 'web', navigation))
  expect(navigation.navigate.mock.calls).toEqual([[route, params]])
})

test.each([
  {},
  { type: 'product_details', id: '1' },
  { type: '{"type":"CHAT"' },
  { type: 'null' },
  { type: 'constructor' },
])('a push of an unknown kind opens nothing: %j', async (payload) => {
  logIn('7')
  await app.dispatch(routePush(payload, 'web', navigation))
  expect(navigation.navigate).not.toHaveBeenCalled()
})

test('orders and offers are loaded before their screen opens', async () => {
  serveRecords()
  await app.dispatch(routePush({ type: 'ORDER_DETAILS', id: '42' }, 'ios', navigation))
  expect(navigation.navigate).not.toHaveBeenCalled()

  logIn('7')
  await app.dispatch(routePush({ type: 'ORDER_DETAILS', id: '42' }, 'ios', navigation))
  expect(navigation.navigate).toHaveBeenLastCalledWith('BuyOrderDetail', { order_id: '42' })
  expect(orderDetails.find(app.state(), '42')).toMatchObject({ order_id: '42' })
  expect(loader).toEqual(['OPEN_LOADER', 'CLOSE_LOADER'])

  logIn('8')
  expect(orderDetails.find(app.state(), '42')).toBeUndefined()
  await app.dispatch(routePush({ type: json({ type: 'BUYER_OFFER_DETAILS', id: 9 }) }, 'android', navigation))
  const offer = { offer_id: '9', fromOffer: true }
  expect(navigation.navigate).toHaveBeenLastCalledWith('OfferDetail', offer)
  expect(loader).toHaveLength(2)
})

test('a tap that finds the login ended leads there after the next one', async () => {
  logIn('7')
  app.dispatch(pauseSession())
  await app.dispatch(routePush({ type: 'ORDER_DETAILS', id: '42' }, 'ios', navigation))
  expect(navigation.navigate).not.toHaveBeenCalled()
  serveRecords()
  logIn('7')
  await vi.waitFor(() => expect(navigation.navigate.mock.calls).toEqual([['BuyOrderDetail', { order_id: '42' }]]))
})

const { OFFER_DETAILS } = OrdersApi
const gone = 'This isn’t available.'

test.each<[string, () => void, string]>([
  ['is lost on the way', () => app.loseNext(OFFER_DETAILS), 'Network error.'],
  ['is refused', () => app.answerNext(OFFER_DETAILS, { status: false, message: 'Not yours' }), 'Not yours'],
  ['is not found', () => app.answerNext(OFFER_DETAILS, { status: false, message: 'Data Not Found' }), gone],
  ['comes empty', () => app.answerNext(OFFER_DETAILS, { status: true, data: null }), gone],
  ['has lost its product', () => app.answerNext(OFFER_DETAILS, { status: true, data: { offer_id: '9' } }), gone],
])('a record that %s opens nothing, says so, and closes the loader', async (_, cause, words) => {
  logIn('7')
  cause()
  await app.dispatch(routePush({ type: 'BUYER_OFFER_DETAILS', id: '9' }, 'ios', navigation))
  expect(navigation.navigate).not.toHaveBeenCalled()
  expect(app.toasts).toEqual([words])
  expect(loader.at(-1)).toBe('CLOSE_LOADER')
})

test('each notification opens its record', async () => {
  serveRecords()
  logIn('7')
  const open = (row: Partial<NotificationRecord>) =>
    app.dispatch(openNotification(row as NotificationRecord, navigation))
  await open({ type: 'make_offer', offer_id: '9' })
  await open({ type: 'order', order_id: '42' })
  await open({ type: 'product', product_id: '3' })
  await open({ type: 'on_demand_delivery', delivery_order_id: '5' })
  await app.logIn('theo')
  const push = vi.spyOn(RootNavigation, 'push').mockReturnValue()
  await open({ type: 'OPEN_VICINORA_DOOR_TO_DOOR', product_id: '1002' })
  expect(push.mock.calls).toMatchObject([['VicinoraDoorToDoorListing', { product_id: '1002' }]])
  expect(navigation.navigate.mock.calls).toEqual([
    ['OfferDetail', { offer_id: '9', fromOffer: true }],
    ['BuyOrderDetail', { order_id: '42' }],
    ['productDetail', { product_id: '3', fromProfile: true }],
    ['OnDemandDeliveryOrderDetails', { delivery_order_id: '5' }],
  ])

  await open({ type: 'make_offer', offer_id: '' })
  expect(navigation.navigate).toHaveBeenCalledTimes(4)
  expect(app.toasts).toEqual(['New products will be able to navigate to desired screen.'])
})

test('a chat message refreshes the chat and is shown unless its conversation is open', () => {
  const refreshed = vi.fn()
  onTestFinished(listen(ListenerNames.chatEventListener.REFRESH_CHAT, refreshed))
  const message = { body: 'Hello', data: { type: json({ type: 'CHAT', chat_str: '1-2-3' }) } }
  expect(app.dispatch(receivePush(message))).toBe(true)
  app.dispatch(setCurrentChatStr('1-2-3'))
  expect(app.dispatch(receivePush(message))).toBe(false)
  expect(refreshed).toHaveBeenCalledTimes(2)
  expect(app.dispatch(receivePush({ body: '', data: { type: 'PRODUCT_DETAILS' } }))).toBe(false)
})

test('a request for door-to-door delivery keeps the banner from the chat message that follows it', () => {
  const request = { data: { type: 'OPEN_VICINORA_DOOR_TO_DOOR', id: '3' } }
  const chat = { data: { type: json({ type: 'CHAT', chat_str: '1-2-3' }) } }
  expect(replacesBanner(chat, request)).toBe(false)
  expect(replacesBanner(chat, chat)).toBe(true)
  expect(replacesBanner({ data: { type: 'ORDER_DETAILS' } }, request)).toBe(true)
})
