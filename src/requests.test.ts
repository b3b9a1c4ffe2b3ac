import { beforeEach, expect, test } from 'vitest'
import { findTown } from './features/accounts/requests'
import { getChatProductUserDetails } from './features/chat/requests'
import { getD2DCancelCharge, verifyZipcodeVicinoraDoorToDoor } from './features/delivery/requests'
import { feedViewCountAdd } from './features/posts/requests'
import { getCommission, reviewStoreLastGivenUpdate } from './features/listing/requests'
import { sendNotificationApi } from './features/notifications/sendNotificationApi'
import { getOrderDetailsFromOfferID } from './features/offers/requests'
import { cancelDeliveryODD } from './features/onDemandDelivery/requests'
import { readyForPickUpPrivateVendorOrder } from './features/orders/requests'
import { getDeliveryCharge, markSoldStatus, productViewCountAdd, setStatusToGiven } from './features/product/requests'
import { uploadProfileImage } from './features/profile/requests'
import { getVendorDetails } from './features/orderRecord/getVendorDetails'
import { setShippingDetailsFromSeller } from './features/shipping/requests'
import { fetchCategoriesForSellerStoreGET, searchShops } from './features/stores/requests'
import { startApp, type TestApp } from './testing/startApp'

let app: TestApp
beforeEach(async () => void (app = await startApp()))

const shops = { page: '1', miles: '30', search: 'bread', zipcode: '07040', type: 0 } as const
const post = {
  story_id: '3',
  device_id: 'd',
  zipcode: '',
  feed_type: '',
  category_type: '2',
  button_name: 'Visit',
} as const

test.each<[request: string, send: () => Promise<unknown>, route: string, fields: object]>([
  [
    'pages of all kinds',
    () => searchShops({ ...shops, category_id: '' }),
    'v3_0/Product/searchShop',
    { ...shops, type: '0' },
  ],
  [
    'pages of one kind',
    () => searchShops({ ...shops, category_id: '4' }),
    'v3_0/Product/searchShop',
    { ...shops, type: '0', category_id: '4' },
  ],
  ['kinds of pages', () => fetchCategoriesForSellerStoreGET(), 'v3_0/Product/shopCategory', {}],
  [
    "a guest's view of a product",
    () => productViewCountAdd({ product_id: '12', device_id: 'd', zipcode: '' }),
    'v3_0/Product/productAnalytics',
    { user_id: '', access_token: '', product_id: '12', device_id: 'd', zipcode: '', view: '1' },
  ],
  [
    'a like of a post',
    () => feedViewCountAdd({ ...post, button: '1', button_type: '1' }),
    'v3_0/Feed/storyAnalytics',
    { user_id: '', access_token: '', ...post, button: '1', button_type: '1', view: '1' },
  ],
  [
    'pending',
    () => setStatusToGiven('12', '4'),
    'v3_0/Product/updateStauts',
    { product_id: '12', product_status: '4' },
  ],
  [
    'for sale again',
    () => setStatusToGiven('12', '5'),
    'v3_0/Product/updateStauts',
    { product_id: '12', product_status: '5', quantity: '1' },
  ],
  [
    'for sale again in several versions',
    () => setStatusToGiven('12', '5', [{ id: '1', quantity: '2' }]),
    'v3_0/Product/updateStauts',
    { product_id: '12', product_status: '5', variant: '1', update_variants: '[{"id":"1","quantity":"2"}]' },
  ],
  [
    'sold here',
    () => markSoldStatus({ product_id: '12', mark_sold_reason: '1' }),
    'v3_0/Product/markSold',
    { product_id: '12', mark_sold_reason: '1' },
  ],
  [
    'who conversations are with',
    () => getChatProductUserDetails({ user_id: '104,105', product_id: '12,9', multiple: '1' }),
    'v3_0/Product/productUserDetail',
    { user_id: '104,105', product_id: '12,9', multiple: '1' },
  ],
  [
    'the order of an offer on an older product',
    () => getOrderDetailsFromOfferID({ product_id: '12', offer_id: '7' }, { phase: '2.0' }),
    'v2_0/Orders/offerOrderDetail',
    { product_id: '12', offer_id: '7' },
  ],
  [
    'a label, for a product without a version',
    () => setShippingDetailsFromSeller({ order_id: '5', rate_object_id: 'r' }, { phase: '' }),
    'v3_0/Orders/addShippingDetail',
    { order_id: '5', rate_object_id: 'r' },
  ],
  [
    'a parcel that waits at the seller',
    () => readyForPickUpPrivateVendorOrder('5'),
    'v3_0/Orders/updatePickup',
    { order_id: '5', order_status: '3' },
  ],
  [
    "drivers at the seller's",
    () => verifyZipcodeVicinoraDoorToDoor({ seller_zipcode: '07040' }),
    'v3_0/Settingapi/checkD2Dzipcode',
    { seller_zipcode: '07040', type: '1' },
  ],
  [
    'drivers between two people',
    () => verifyZipcodeVicinoraDoorToDoor({ seller_zipcode: '07040', buyer_zipcode: '07041' }),
    'v3_0/Settingapi/checkD2Dzipcode',
    { seller_zipcode: '07040', buyer_zipcode: '07041', type: '0' },
  ],
  [
    'the price of calling off a delivery',
    () => getD2DCancelCharge({ delivery_order_id: '8', pay_amount: '30.00' }),
    'v3_0/Item/cancelCharges',
    { delivery_order_id: '8', pay_amount: '30.00' },
  ],
  [
    'the end of a delivery',
    () => cancelDeliveryODD({ delivery_order_id: '8', order_status: '1', delivery_cancel_fee: '0.00' }),
    'v3_0/OnDemandDelivery/cancelorder',
    { delivery_order_id: '8', order_status: '1', delivery_cancel_fee: '0.00', refund_status: '2' },
  ],
  [
    'a push that stays in the list',
    () =>
      sendNotificationApi({ user_id: '9', type: 'T', message: 'Hi', no_email: true, add_to_list: '1', subtype: 'S' }),
    'v3_0/Notificationapi/sendNotification',
    { user_id: '9', type: 'T', no_email: '1', add_to_list: '1', sub_type: 'S', message: 'Hi' },
  ],
  [
    'a push that does not',
    () => sendNotificationApi({ user_id: '9', type: 'T', message: 'Hi', add_to_list: '0', order_id: '5' }),
    'v3_0/Notificationapi/sendNotification',
    { user_id: '9', type: 'T', message: 'Hi' },
  ],
])('asks for %s', async (_, send, route, fields) => {
  await send()
  expect(app.requests.map((sent) => [sent.version + sent.path, sent.fields])).toEqual([[route, fields]])
})

test('a profile picture travels as a file with its name and kind', async () => {
  await uploadProfileImage({ uri: 'data:image/jpeg;base64,aGk=', name: 'me.jpg', video: false })
  expect(app.requests[0]?.fields.image).toMatchObject({ name: 'me.jpg', type: 'image/jpeg', size: 2 })
})

test('only guests are marked as such when they request the delivery charge', async () => {
  await getDeliveryCharge('20.00')
  const { user_id, access_token } = await app.logIn('amara')
  await getDeliveryCharge('20.00')
  expect(app.requests.map(({ fields }) => fields)).toEqual([
    { unregistered: '1', price: '20.00' },
    { user_id, access_token, price: '20.00' },
  ])
})

test('a zip code that doesn’t exist has no town', async () => {
  expect(await findTown('07040')).toBe('Maplewood, NJ')
  expect(await findTown('00000')).toBeNull()
})

test('without a connection, only requests made by the user show a message', async () => {
  app.setOnline(false)
  await reviewStoreLastGivenUpdate()
  expect(app.toasts).toEqual([])
  await getCommission({ price: '20' })
  await getDeliveryCharge('20.00')
  await getVendorDetails({ vendor_id: '1' })
  expect(app.toasts).toEqual(Array(3).fill('Network error.'))
})
