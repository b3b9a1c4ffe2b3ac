import type { UnknownAction } from '@reduxjs/toolkit'
import { expect, test } from 'vitest'
import {
  buyNowReducer,
  changePurchase,
  clearBuyNow,
  clearPromocode,
  clearShippingAddressDetails,
  dropsDelivery,
  noPurchase,
  selectMethod,
} from './buyNowSlice'
import { editDeliveryOrder, setDetailsFromOffer, setOfferDataD2D } from './fromEarlier'

const after = (...actions: UnknownAction[]) => actions.reduce(buyNowReducer, noPurchase)

const combination = { fields: [{ title: 'Glaze', value: 'Sage' }], price: '38.00' }
const items = {
  product_id: '7',
  quantity: '2',
  item_cost: '30',
  varient: JSON.stringify([combination]),
  home_delivery: '5',
}
const order = { ...items, order_id: '9', pay_amount: '60' }
const buyer = { tax: '6.625', rememberShippingDetails: true }
const promocodeDetails = { product_price: '54.00', discount_amount: '6.00' }
const edit = editDeliveryOrder({ ...order, promocode: 'TEN' }, { ...buyer, promocodeDetails, cancel_charges: '5.00' })

test('the change of an order starts with its items, its promo and its fee', () => {
  expect(after(edit)).toMatchObject({
    product_id: '7',
    orderType: '3',
    quantity: 2,
    multipleVariant: ['Sage'],
    offerAmount: '30',
    ...buyer,
    promocode: 'TEN',
    promocodeDetails,
    d2dCancelCharge: '5.00',
    editDeliverOrderData: { order_id: '9' },
  })
  const free = editDeliveryOrder(order, { ...buyer, promocodeDetails: null, cancel_charges: '0' })
  expect(after(free).d2dCancelCharge).toBeNull()
})

const offer = { ...items, product_id: '8', quantity: '3', shipping_name: 'Amara' }
const pickup_address = '{"vendor_id":"201","sales_tax":"6.625"}'

test.each([
  [setDetailsFromOffer({ ...offer, order_type: '1', pickup_address }), { orderType: '1', name: 'Amara' }],
  [
    setDetailsFromOffer({ ...offer, order_type: '2', pickup_address }),
    { orderType: '2', pickUpLocation: ['201'], tax: '6.625' },
  ],
  [
    setOfferDataD2D({ ...offer, item_cost: '20' }, buyer),
    { orderType: '3', offerAmount: '20', isZipcodeVerified: true, ...buyer },
  ],
])('a new offer keeps nothing of the order that was being changed %#', (action, taken) =>
  expect(after(edit, action)).toEqual({
    ...noPurchase,
    product_id: '8',
    quantity: 3,
    multipleVariant: ['Sage'],
    ...taken,
  }),
)

const address = changePurchase({ name: 'Amara', zipcode: '07040', isZipcodeVerified: true, shippoAddressObjectId: 'a' })

test('choosing a method forgets the destination and keeps the items', () => {
  const items = changePurchase({ quantity: 2, variant: 'm', offerAmount: '9' })
  const destination = changePurchase({ tax: '7', pickUpLocation: ['201'] })
  expect(after(items, address, destination, selectMethod('1'))).toEqual({ ...after(items), orderType: '1' })
})

test('an address and a promo can be taken back alone', () => {
  expect(after(address, clearShippingAddressDetails())).toEqual(noPurchase)
  expect(after(edit, clearPromocode())).toEqual({ ...after(edit), promocode: '', promocodeDetails: null })
})

test('the drafts of a delivery go with the purchase and its method, and with nothing else', () => {
  const actions = [edit, selectMethod('1'), clearBuyNow(), address, clearPromocode()]
  expect(actions.map((action) => dropsDelivery(action))).toEqual([true, true, true, false, false])
})
