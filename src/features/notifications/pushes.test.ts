import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { client } from '@/core/api/client'
import { OnDemandDeliveryAPI, OrdersApi, productApi } from '@/core/api/endpoints'
import { updateUserData } from '@/core/session/userSlice'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import type { UserRecord } from '@/core/types'
import { setCurrentChatStr } from '@/features/chat/chatSlice'
import { orderDetails } from '@/features/orders/openOrder'
import { createStore } from '@/store'
import { openNotification } from './openNotification'
import { receivePush } from './receivePush'
import { routePush } from './routePush'
import type { NotificationRecord } from './types'

const trade = { seller_id: 7, productDetail: { product_id: '3' } }

/** The records that the server returns. */
const records: Record<string, object> = {
  [OrdersApi.ORDER_DETAILS]: { ...trade, order_id: '42' },
  [OrdersApi.OFFER_DETAILS]: { ...trade, offer_id: '9' },
  [OnDemandDeliveryAPI.ODD_ORDER_DETAILS]: { delivery_order_id: '5' },
  [productApi.PRODUCT_DETAIL]: { product_id: '3', user_id: '7' },
}

let store: ReturnType<typeof createStore>['store']
let loader: string[]
let toasts: string[]
let stops: (() => void)[]
const navigation = { navigate: vi.fn() }

beforeEach(() => {
  store = createStore().store
  loader = []
  toasts = []
  const { OPEN_LOADER, CLOSE_LOADER } = ListenerNames.MyLoaderListener
  stops = [
    ...[OPEN_LOADER, CLOSE_LOADER].map((name) => listen(name, () => loader.push(name))),
    listen(ListenerNames.TOAST.SHOW_TOAST, ({ text }) => toasts.push(text)),
  ]
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (url) => {
    const data = records[String(url).replace(/.*v3_0/, '')]
    return Response.json({ status: !!data, message: '', data: data ?? null })
  })
})

afterEach(() => {
  stops.forEach((stop) => stop())
  navigation.navigate.mockClear()
  vi.restoreAllMocks()
  client.currentUser = () => null
})

const logIn = (user_id: string) => store.dispatch(updateUserData({ user_id, access_token: 'token' } as UserRecord))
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
  await store.dispatch(routePush(payload, 'web', navigation))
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
  await store.dispatch(routePush(payload, 'web', navigation))
  expect(navigation.navigate).not.toHaveBeenCalled()
})

test('orders and offers are loaded before their screen opens', async () => {
  await store.dispatch(routePush({ type: 'ORDER_DETAILS', id: '42' }, 'ios', navigation))
  expect(navigation.navigate).not.toHaveBeenCalled()

  logIn('7')
  await store.dispatch(routePush({ type: 'ORDER_DETAILS', id: '42' }, 'ios', navigation))
  expect(navigation.navigate).toHaveBeenLastCalledWith('BuyOrderDetail', { order_id: '42', fromSellOrderList: true })
  expect(orderDetails.find(store.getState(), '42')).toEqual(records[OrdersApi.ORDER_DETAILS])
  expect(loader).toEqual(['OPEN_LOADER', 'CLOSE_LOADER'])

  logIn('8')
  expect(orderDetails.find(store.getState(), '42')).toBeUndefined()
  await store.dispatch(routePush({ type: json({ type: 'BUYER_OFFER_DETAILS', id: 9 }) }, 'android', navigation))
  const offer = { offer_id: '9', fromOffer: true, fromSellOrderList: false }
  expect(navigation.navigate).toHaveBeenLastCalledWith('OfferDetail', offer)
  expect(loader).toHaveLength(2)
})

test('a record that fails to load opens nothing, and the loader closes', async () => {
  logIn('7')
  vi.mocked(fetch).mockRejectedValue(new TypeError('no network'))
  await store.dispatch(routePush({ type: 'ON_DEMAND_DELIVERY', id: '5' }, 'ios', navigation))
  expect(navigation.navigate).not.toHaveBeenCalled()
  expect(loader.at(-1)).toBe('CLOSE_LOADER')
})

test('each notification opens its record', async () => {
  logIn('7')
  const open = (row: Partial<NotificationRecord>) =>
    store.dispatch(openNotification(row as NotificationRecord, navigation))
  await open({ type: 'make_offer', offer_id: '9' })
  await open({ type: 'order', order_id: '42' })
  await open({ type: 'product', product_id: '3' })
  await open({ type: 'on_demand_delivery', delivery_order_id: '5' })
  await open({ type: 'OPEN_VICINORA_DOOR_TO_DOOR', product_id: '3' })
  expect(navigation.navigate.mock.calls).toEqual([
    ['OfferDetail', { offer_id: '9', fromOffer: true, fromSellOrderList: true }],
    ['BuyOrderDetail', { order_id: '42', fromSellOrderList: true }],
    ['productDetail', { product_id: '3', fromProfile: true }],
    ['OnDemandDeliveryOrderDetails', { delivery_order_id: '5' }],
    ['VicinoraDoorToDoorListing', { product_id: '3', edit: true }],
  ])

  await open({ type: 'make_offer', offer_id: '' })
  expect(navigation.navigate).toHaveBeenCalledTimes(5)
  expect(toasts).toEqual(['New products will be able to navigate to desired screen.'])
})

test('a chat message refreshes the chat and is shown unless its conversation is open', () => {
  const refreshed = vi.fn()
  stops.push(listen(ListenerNames.chatEventListener.REFRESH_CHAT, refreshed))
  const message = { body: 'Hello', data: { type: json({ type: 'CHAT', chat_str: '1-2-3' }) } }
  expect(store.dispatch(receivePush(message))).toBe(true)
  store.dispatch(setCurrentChatStr('1-2-3'))
  expect(store.dispatch(receivePush(message))).toBe(false)
  expect(refreshed).toHaveBeenCalledTimes(2)
  expect(store.dispatch(receivePush({ body: '', data: { type: 'PRODUCT_DETAILS' } }))).toBe(false)
})
