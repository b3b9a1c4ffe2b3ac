import type { Page } from '@playwright/test'
import { boostIsEnable, OrdersApi, productApi } from '@/core/api/endpoints'
import { toCents } from '@/toolkit/rules/money'
import { pressInConsole } from '../server/console/testing'
import { idOfOrder } from '../server/features/orders/demo/demoOrders'
import { findOrder } from '../server/features/orders/orders'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import type { TestBackend } from '../server/testing'
import {
  expect,
  expectAccessible,
  holdRequests,
  loseNextAnswer,
  openRoute,
  press,
  pushesReach,
  tapPush,
  test,
  toast,
} from './harness'
import { button, centsIn, dialog, group, heading, lineOf, shown, tiles } from './locators'
import { chooseCard, choosePickUp, toPickUpCheckout } from './steps/checkoutPage'
import { answer, giveReason, openOrder, orderPage, sendRefund } from './steps/orderPage'

test.use({ tab: 'Marketplace' })

/** Gives a function that tells, in cents, the refunds that have joined Amara's list of payments since. */
async function watchRefunds(backend: TestBackend) {
  const refunds = async () => {
    const { data } = await backend.post(boostIsEnable.USER_PAYEMNT_LIST, backend.signIn('amara'))
    return data!.list.filter(({ status }) => status === '2').map(({ paid_amount }) => toCents(Number(paid_amount)))
  }
  const earlier = (await refunds()).length
  return async () => (await refunds()).slice(0, -earlier)
}

async function expectCode(page: Page, handOver: string, code: string) {
  await press(page, `Your ${handOver} QR code`)
  await expect(dialog(page, `${handOver} Code`)).toContainText(code)
  await expect(dialog(page).getByRole('img', { name: 'QR code' })).toBeVisible()
  await expectAccessible(page)
  await answer(page, 'Close')
}

async function review(page: Page) {
  await press(page, 'SUBMIT REVIEW')
  await expect(shown(dialog(page, 'Review(s)'), 'Please choose your stars.').first()).toBeVisible()
  await dialog(page, 'Review(s)').getByRole('radio', { name: '5 stars' }).first().click()
  await answer(page, 'SUBMIT REVIEW')
  await expect(button(page, 'ADD REVIEW(S)')).toBeHidden()
}

test('both parties follow a pick-up order to its end, and review it', async ({
  page: amara,
  signIn,
  secondBrowser,
  backend,
}) => {
  test.slow()
  const order_id = idOfOrder('fresh')
  const { seller_code, buyer_code } = findOrder(backend.db, order_id)!
  const [theo] = await Promise.all([secondBrowser('theo'), pushesReach(amara), signIn('amara')])
  await openOrder(amara, idOfOrder('fresh'))
  await expect(shown(amara, 'Pending in Air')).toBeVisible()
  await expect(heading(amara, 'Pick Up Location:')).toBeVisible()
  await expectAccessible(amara)

  await openRoute(theo, 'notificationScreen', { jumpTo: 2 })
  const sold = theo.getByRole('tab', { name: /^Sold, \d+ new/ })
  const pending = Number((await sold.getAttribute('aria-label'))?.replace(/\D/g, ''))

  await pressInConsole(backend, 'Release an order', order_id)
  await Promise.all([theo, amara].map((page) => tapPush(page, 'The order is confirmed.')))
  await expect(heading(theo, 'Drop Off Location:')).toBeVisible()
  await expectCode(theo, 'DropOff', seller_code)
  await expect(shown(amara, 'Pending Dropoff')).toBeVisible()
  await expect(button(amara, 'Your PickUp QR code')).toBeHidden()

  await pressInConsole(backend, 'Receive a parcel', order_id)
  await tapPush(amara, 'The order is ready to be picked up.')
  await expectCode(amara, 'PickUp', buyer_code)

  // The page that a push tells of follows it, and then asks for a review by itself.
  await pressInConsole(backend, 'Hand a parcel over', order_id)
  await Promise.all([theo, amara].map(review))
  await expect(shown(amara, 'Pickup Complete')).toBeVisible()

  await press(amara, 'Order Activity')
  const entries = dialog(amara, 'Order Activity').getByRole('listitem')
  await expect(entries).toContainText(['was picked up', 'ready to be picked up', 'is confirmed', 'was placed'])
  await expectAccessible(amara)

  // Each push has returned to the one page.
  await press(theo, 'Back')
  await expect(sold).toHaveAccessibleName(`Sold, ${pending - 1} new`)
})

test('a seller marks an order at their own place as ready, also at a second attempt', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('theo')
  await openOrder(page, idOfOrder('ownPlace'))
  await page.route(`**${OrdersApi.READY_FOR_PICKUP}`, (route) => route.abort(), { times: 1 })
  await press(page, 'Mark Ready for PickUp')
  await answer(page, 'CONFIRM')
  await expect(toast(page)).toHaveText('Network error.')

  await press(page, 'Mark Ready for PickUp')
  await answer(page, 'CONFIRM')
  await expect(orderPage(page)).toBeHidden()
  expect(findOrder(backend.db, idOfOrder('ownPlace'))?.order_status).toBe('4')
})

test('a seller hands over what has no driver any more, or could cancel it', async ({ page, signIn, backend }) => {
  const order_id = idOfOrder('deliveryCancelled')
  await signIn('theo')
  await openOrder(page, order_id)
  await expect(button(page, 'CANCEL & REFUND')).toBeVisible()
  await press(page, 'Mark Handed Over')
  await expectAccessible(page)
  await answer(page, 'CONFIRM')
  await expect(shown(page, 'Order Complete')).toBeVisible()
  await expect(button(page, 'CANCEL & REFUND')).toBeHidden()
  // Only the buyer gets something back, whatever follows.
  await expect(shown(page, 'Refund Details')).toBeHidden()
  await press(page, 'Back')
  backend.db.update('orders', { order_id }, { order_status: '14' })
  await openOrder(page, order_id)
  await expect(shown(page, 'Dispute in progress')).toBeVisible()
  await expect(shown(page, 'Refund Details')).toBeHidden()

  // An existing server may have a word for the seller, too.
  await press(page, 'Back')
  backend.db.insert('order_refund_note', { order_id, refund_note_seller: 'The driver was called off.' })
  await openOrder(page, order_id)
  await expect(group(page, 'Refund Details')).toHaveText('Refund DetailsRefund Note :- The driver was called off.')
})

test('a buyer cancels a fresh order once, although the first answer is lost', async ({ page, signIn, backend }) => {
  const refunds = await watchRefunds(backend)
  await signIn('amara')
  await openOrder(page, idOfOrder('fresh'))
  const paid = await centsIn(lineOf(page, 'Order Summary', 'Pay'))
  await press(page, 'CANCEL & REFUND')
  expect(await centsIn(lineOf(page, 'Order Details', 'Pay'))).toBe(paid)
  await expectAccessible(page)

  await loseNextAnswer(page, OrdersApi.CANCEL_ORDER)
  await sendRefund(page)
  await expect(toast(page)).toHaveText('Some error occurred while refunding.')
  await press(page, 'Refund')
  await button(page, 'YES').dblclick()

  await expect(shown(page, 'Full Refund')).toBeVisible()
  await expect(button(page, 'CANCEL & REFUND')).toBeHidden()
  expect(await centsIn(lineOf(page, 'Refund Details', 'Refund Amount'))).toBe(paid)
  expect(await refunds()).toEqual([paid])

  await press(page, 'Back')
  await expect(tiles(page).first()).toBeVisible()
})

test('a seller refunds one of three pieces, and both sides add up', async ({
  page: theo,
  signIn,
  secondBrowser,
  backend,
}) => {
  const refunds = await watchRefunds(backend)
  const [amara] = await Promise.all([secondBrowser('amara'), signIn('theo')])
  await openOrder(theo, idOfOrder('threeBowls'))
  const before = await centsIn(lineOf(theo, 'Order Summary', 'Your Estimated Payment'))

  await press(theo, 'Cancel Order')
  await press(theo, 'NEXT')
  await expect(toast(theo)).toHaveText('Please select a reason.')
  await expectAccessible(theo)
  for (const count of ['2', '1']) {
    await press(theo, 'One less')
    await expect(theo.getByRole('group', { name: 'Quantity' })).toHaveText(count)
  }
  // What goes back depends on the order's code.
  const code = await holdRequests(theo, productApi.ADD_PROMOCDE)
  await giveReason(theo)
  await expect.poll(code.count).toBe(1)
  await expect(button(theo, 'Refund')).toBeHidden()
  await code.release()
  await expect(lineOf(theo, 'New Order Details', 'QTY')).toHaveText('2')
  expect(await centsIn(lineOf(theo, 'Original Order Details', 'Prev Estimated Payment'))).toBe(before)
  const after = await centsIn(lineOf(theo, 'New Order Details', 'Your Estimated Payment'))
  const refunded = await centsIn(lineOf(theo, 'Refund Details', 'Refund Amount'))
  await expectAccessible(theo)
  await Promise.all([sendRefund(theo), tapPush(amara, 'The seller refunded 1 of 3 items.')])

  await expect(shown(theo, 'Partial Refund')).toBeVisible()
  await expect(theo.getByRole('group', { name: 'New Estimated Payment' })).toContainText((after / 100).toFixed(2))
  expect(await centsIn(lineOf(theo, 'Refund Details', 'Refund Amount'))).toBe(refunded)
  await press(theo, 'Back')
  await expect(tiles(theo).first()).toBeVisible()

  await expect(shown(amara, 'Refund Note :- Item is Damaged.')).toBeVisible()
  const returned = await centsIn(lineOf(amara, 'Refund Details', 'Refund Amount'))
  expect(await refunds()).toEqual([returned])
  expect(await centsIn(lineOf(amara, 'New Order', 'Order Total'))).toBe(
    (await centsIn(lineOf(amara, 'Order Summary', 'Pay'))) - returned,
  )
})

test('a buyer cancels only the delivery, and gets back what was promised', async ({ secondBrowser, backend }) => {
  const refunds = await watchRefunds(backend)
  const page = await secondBrowser('amara')
  await openOrder(page, idOfOrder('driverAssigned'))
  await press(page, 'CANCEL DELIVERY')
  await expect(lineOf(page, 'Charge(s) Amount', 'Delivery cancel fee')).toHaveText('$ 5.00')
  const promised = await centsIn(lineOf(page, 'Refund Delivery', 'Refund Amount'))
  await press(page, 'Refund')
  await expect(dialog(page)).toContainText('Delivery Cancel Fee + Tax - 5.33')
  await expect(dialog(page)).toContainText('Only delivery order will be canceled.')
  await answer(page, 'YES')
  await expect(shown(page, 'DELIVERY CANCELLED')).toBeVisible()
  await expect(shown(page, /Item\(s\) order has not been cancelled/)).toBeVisible()
  expect(await refunds()).toEqual([])

  const handedOver = { order_id: idOfOrder('driverAssigned'), order_status: '32' }
  await backend.post(OrdersApi.READY_FOR_PICKUP, { ...backend.signIn('theo'), ...handedOver })
  await tapPush(page, 'The seller handed over the order.')
  await expect(shown(page, 'Order Complete')).toBeVisible()
  expect(await centsIn(lineOf(page, 'Refund Details', 'Refund Amount'))).toBe(promised)
  expect(await refunds()).toEqual([promised])
  await expectAccessible(page)
})

test('an order that has moved on can’t be cancelled from its old page or form', async ({ page, signIn, backend }) => {
  const refunds = await watchRefunds(backend)
  // Otherwise the page would follow the push that tells of it.
  await page.route('**/push/stream?*', (route) => route.abort())
  await signIn('amara')
  await openOrder(page, idOfOrder('fresh'))
  await expect(shown(page, 'Pending in Air')).toBeVisible()
  await pressInConsole(backend, 'Release an order', idOfOrder('fresh'))
  await press(page, 'Cancel Order')
  await expect(shown(page, 'Order status changed. Please try again.')).toBeVisible()
  await expect(shown(page, 'Pending Dropoff')).toBeVisible()
  await expect(button(page, 'CANCEL & REFUND')).toBeHidden()
  await press(page, 'Cancel Order')
  await expect(dialog(page)).toContainText('only its seller can cancel it')
  await answer(page, 'OK')

  // The seller cancels while the buyer reads her summary.
  await openOrder(page, idOfOrder('freshDoorToDoor'))
  await press(page, 'CANCEL & REFUND')
  const paid = await centsIn(lineOf(page, 'Order Details', 'Pay'))
  const bySeller = { order_id: idOfOrder('freshDoorToDoor'), quantity: '1', cancel_reason: 'Item is Damaged.' }
  await backend.post(OrdersApi.CANCEL_ORDER, { ...backend.signIn('theo'), ...bySeller })
  await sendRefund(page)
  await expect(shown(page, 'Refund Note :- Item is Damaged.')).toBeVisible()
  expect(await refunds()).toEqual([paid])
})

test('the page after a purchase refreshes in place, and Back leads to the marketplace', async ({
  page,
  signIn,
  backend,
}) => {
  const order_id = idOfOrder('fresh')
  await signIn('amara', '/productDetail/1001')
  await button(page, 'Buy Now').waitFor()
  await openRoute(page, 'BuyOrderDetail', { order_id, fromConfirmOrder: true })
  await expect(shown(page, 'Pending in Air')).toBeVisible()

  await pressInConsole(backend, 'Release an order', order_id)
  for (const state of ['hidden', 'visible']) {
    await page.evaluate((value) => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, state)
  }
  await expect(shown(page, 'Pending Dropoff')).toBeVisible()
  await press(page, 'Back')
  await expect(tiles(page).first()).toBeVisible()
})

test('the last piece is sold out for whoever has bought it, and for sale again once they cancel', async ({
  page,
  signIn,
  backend,
}) => {
  const tile = tiles(page).and(page.getByLabel(/stoneware teapot/))
  backend.db.update('product', { product_id: idOfThing('stoneware-teapot') }, { quantity: '1' })
  await signIn('ben')
  await expect(tile).not.toHaveAccessibleName(/sold out/)
  await toPickUpCheckout(page)
  await choosePickUp(page)
  await chooseCard(page, '5555555555554444')
  await press(page, 'Order')
  await expect(orderPage(page)).toBeVisible()
  await press(page, 'Back')
  await expect(tile).toHaveAccessibleName(/sold out/)

  await press(page, 'My Hub')
  await page
    .getByRole('button', { name: /stoneware teapot/ })
    .filter({ visible: true })
    .click()
  await press(page, 'CANCEL & REFUND')
  await sendRefund(page)
  await expect(shown(page, 'Full Refund')).toBeVisible()
  await press(page, 'Back')
  await press(page, 'Back')
  await expect(tile).not.toHaveAccessibleName(/sold out/)
})

test('a stranger sees nothing of an order, and is told so once', async ({ page, signIn }) => {
  await signIn('ben')
  await openOrder(page, idOfOrder('fresh'))
  await expect(shown(page, 'This order could not be found.')).toHaveCount(1)
  await expect(toast(page)).toBeHidden()
  await expect(button(page, 'Retry')).toBeHidden()
  await expect(button(page, 'Cancel Order')).toBeHidden()
})
