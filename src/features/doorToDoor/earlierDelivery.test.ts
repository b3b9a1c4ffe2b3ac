import { beforeEach, expect, test, vi } from 'vitest'
import { OrdersApi, productApi, VicinoraDoorToDoor } from '@/core/api/endpoints'
import { getD2DCancelCharge } from '@/features/delivery/requests'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import { productDetails } from '@/features/product/productDetails'
import { selectMethod } from '@/features/purchase/buyNowSlice'
import { RootNavigation } from '@/navigation/RootNavigation'
import { startApp, type TestApp } from '@/testing/startApp'
import { idOfOffer } from '../../../server/features/offers/demoOffers'
import { idOfOrder, type DemoOrder } from '../../../server/features/orders/demo/demoOrders'
import { editDelivery } from './editDelivery'
import { restoreOffer } from './restoreOffer'
import { doorToDoorForm } from './rules/doorToDoorForm'
import { orderBlocks } from './rules/orderBlocks'

const fresh = idOfOrder('freshDoorToDoor')

let app: TestApp
beforeEach(async () => {
  app = await startApp()
  await app.logIn('amara')
})

const load = async (order: DemoOrder) => (await app.dispatch(orderDetails.load(idOfOrder(order))))!

async function edit(order_id: string) {
  const open = vi.spyOn(RootNavigation, 'push').mockReset()
  await app.dispatch(editDelivery(order_id))
  return open
}

test('an order that is opened for a change would be sent again as it was', async () => {
  const { door_to_door_detail: before, product_id } = await load('freshDoorToDoor')
  expect(await edit(fresh)).toHaveBeenCalledWith('VicinoraD2DOfferAddress', expect.anything())

  const product = productDetails.find(app.state(), product_id)!
  const form = doorToDoorForm(app.state().D2DBuyer, product, null)
  const { d2d_address, dropoff_apartment_no, d2d_place_id, buyer_mobile, d2d_describe, d2d_helper_option } = before!
  expect(form).toMatchObject({
    d2d_address,
    dropoff_apartment_no,
    d2d_place_id,
    buyer_mobile,
    d2d_describe,
    d2d_helper_option,
  })
  expect(JSON.parse(form.d2d_options)).toEqual(before!.options)
  expect(JSON.parse(form.d2d_timings)).toMatchObject(before!.timings.map(({ time_utc }) => ({ time_utc })))
  expect(form['images[]']).toMatchObject(before!.items[0]!.photo)
  expect(app.state().buyNow).toMatchObject({ editDeliverOrderData: { order_id: fresh }, tax: '6.625' })
  // The miles are measured from the town, although the order knows the street.
  expect(product.d2d_address).toBe('Maplewood, NJ 07040')
})

test('its promo code is priced on the items alone, before the step opens', async () => {
  app.backend.db.update('orders', { order_id: fresh }, { promocode: 'WELCOME10' })
  const { item_cost } = await load('freshDoorToDoor')
  await edit(fresh)
  expect(Number(app.state().buyNow.promocodeDetails?.product_price)).toBeCloseTo(Number(item_cost) * 0.9)
})

test('an order that has moved on is not opened', async () => {
  expect(await edit(idOfOrder('driverAssigned'))).not.toHaveBeenCalled()
  expect(app.toasts).toEqual(['This order can no longer be changed.'])
  expect(app.state().buyNow.product_id).toBeNull()
})

test.each(['0', '2'])('nor is one by van whose listing has gone over to "%s"', async (vicinora_d_to_d) => {
  const { product_id } = await load('freshDoorToDoor')
  app.backend.db.update('product', { product_id }, { vicinora_d_to_d })
  expect(await edit(fresh)).not.toHaveBeenCalled()
  expect(app.toasts).toEqual([expect.stringContaining('no longer offers')])
})

test.each([
  ['goes on without the fee', VicinoraDoorToDoor.CANCEL_CHARGES_D2D, 1],
  ['stops where the options would be lost', VicinoraDoorToDoor.VICINORA_DOOR_TO_DOOR_OPTIONS, 0],
  ['stops where the discount would be lost', productApi.ADD_PROMOCDE, 0],
])('a change that lacks an answer says so, and %s', async (_, path, opened) => {
  app.backend.db.update('orders', { order_id: fresh }, { promocode: 'WELCOME10' })
  app.loseNext(path)
  expect(await edit(fresh)).toHaveBeenCalledTimes(opened)
  expect(app.toasts).toHaveLength(1)
})

test('a new offer starts without times, and another way of delivery empties the draft', async () => {
  const order = await load('freshDoorToDoor')
  await app.dispatch(restoreOffer(order, order.door_to_door_detail!))
  expect(app.state().D2DBuyer).toMatchObject({ D2DAppartment: '3A', items: [{}], times: [] })
  app.dispatch(selectMethod('1'))
  expect(app.state().D2DBuyer).toMatchObject({ D2DAppartment: '', items: [] })
})

test('a buyer is told the door at which the driver calls: not before acceptance, and not a later one', async () => {
  const offer = { ...app.backend.signIn('amara'), offer_id: idOfOffer('rejectedDoorToDoor') }
  const { data } = await app.backend.post(OrdersApi.OFFER_DETAILS, offer)
  expect(data?.productDetail).toMatchObject({ d2d_address: 'Maplewood, NJ 07040' })

  const { product_id } = await load('freshDoorToDoor')
  const d2d_options = '[{"option_id":"1","type":"stairs","value":"4"}]'
  const moved = { d2d_address: '5 Orchard Ln, Montclair, NJ, USA', zipcode: '07042', d2d_options }
  app.backend.db.update('product', { product_id }, moved)
  const { product } = await load('freshDoorToDoor')
  expect(product).toMatchObject({
    d2d_address: expect.stringMatching(/^27 Oak Rd/),
    zipcode: '07040',
    d2d_options: '[]',
  })
})

test('the fee for cancelling is told to the parties alone', async () => {
  const feeOf = (order: DemoOrder) => getD2DCancelCharge({ order_id: idOfOrder(order), pay_amount: '1' })
  expect((await feeOf('freshDoorToDoor')).data).toEqual({ cancel_charges: '0' })
  expect((await feeOf('driverAssigned')).data).toEqual({ cancel_charges: '5.00' })
  await app.logIn('ben')
  expect((await feeOf('driverAssigned')).data).toEqual({ cancel_charges: '0' })
})

test.each([{ status: false }, { status: false, message: 'There are no charges.' }, { status: true, data: '' }])(
  'an existing server that answers %j takes no fee, and the driver can be called off',
  async (answer) => {
    app.answerNext(VicinoraDoorToDoor.CANCEL_CHARGES_D2D, answer)
    const outcome = await getD2DCancelCharge({ order_id: fresh, pay_amount: '1' })
    expect(outcome).toMatchObject({ ok: true, data: { cancel_charges: '0' } })
    expect(app.toasts).toEqual([])
  },
)

test.each([
  ['driverAssigned', 'buyer', 'Your Address,Your Mobile,Delivery item(s),Options,Delivery Time,Helper Request'],
  ['driverAssigned', 'seller', 'Seller Address,Delivery item(s),Options,Delivery Time,Helper Request'],
  ['byCar', 'buyer', 'Your Address,Your Mobile,Delivery item(s),Delivery Time'],
] as const)('the blocks of %s for its %s', async (order, role, titles) =>
  expect(
    orderBlocks(await load(order), role)
      .flatMap((block) => (block ? block.title : []))
      .join(),
  ).toBe(`Driver Details,${titles}`),
)
