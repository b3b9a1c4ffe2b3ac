import { afterEach, beforeEach, expect, test } from 'vitest'
import { ReviewApis } from '@/core/api/endpoints'
import { pressInConsole } from '../../../console/testing'
import { startTestBackend, type TestBackend } from '../../../testing'
import { people, type Neighbour } from '../../accounts/demoPeople'
import { ratingOf } from '../../people/ratings'
import { idOfOrder, type DemoOrder } from '../demo/demoOrders'
import { addOrder, findOrder, updateOrder } from '../orders'
import { sellersShare } from '../paidOrder'

let backend: TestBackend
beforeEach(async () => void (backend = await startTestBackend()))
afterEach(() => backend.close())

const ask = <Path extends string>(name: Neighbour, path: Path, order: DemoOrder, fields = {}) =>
  backend.post(path, { ...backend.signIn(name), order_id: idOfOrder(order), ...fields })

const review = (name: Neighbour, order: DemoOrder, ...answers: [type: string, id: string, star: number][]) =>
  ask(name, ReviewApis.ADD_REVIEW, order, {
    review: JSON.stringify(
      answers.map(([reviewee_type, reviewee_id, star]) => ({ reviewee_type, reviewee_id, star, comment: 'Fine.' })),
    ),
  })

const tip = (name: Neighbour, tip_amount: string, order: DemoOrder = 'driverArrived') =>
  ask(name, ReviewApis.ADD_TIP, order, { tip_amount, user_type: 'seller' })

const stored = (order: DemoOrder) => findOrder(backend.db, idOfOrder(order))!
const ratings = (user_id: string) => Number(ratingOf(backend.db, user_id).total_review)
const tipsCharged = () => backend.db.all("SELECT user_id, amount FROM payment WHERE type = 'tip'")

test.each([
  ['1', 'buyer', ['seller']],
  ['2', 'seller', ['buyer', 'vendor']],
  ['3', 'buyer', ['seller', 'driver']],
  ['4', 'buyer', ['driver']],
])('an order of the type %s asks its %s about %j', async (order_type, type, reviewees) => {
  const { data } = await backend.post(ReviewApis.REVIEW_LIST, { ...backend.signIn('amara'), order_type, type })
  expect(data?.map(({ reviewee_type }) => reviewee_type)).toEqual(reviewees)
})

test('stars for the seller count once, also if the review is sent again', async () => {
  // Amara has rated Theo before, and a person has one rating of another.
  backend.db.run('DELETE FROM rating_of_person WHERE author_id = ?', people.amara.user_id)
  const before = ratings('101')
  const send = (stars: number) => review('amara', 'collected', ['seller', '101', stars], ['vendor', '202', 3])
  expect([(await send(5)).status, (await send(5)).status]).toEqual([true, true])
  expect((await send(1)).message).toBe('You have already reviewed this order.')
  expect(ratings('101')).toBe(before + 1)
  expect(stored('collected')).toMatchObject({ buyer_review: '1', seller_review: '0' })
})

test.each<[string, Neighbour, DemoOrder, Parameters<typeof review>[2], boolean]>([
  ['without stars', 'amara', 'collected', ['seller', '101', 0], true],
  ['without a reviewee', 'amara', 'collected', ['seller', '', 1], true],
  ['of somebody who is no party', 'amara', 'collected', ['seller', '104', 1], true],
  ['of oneself', 'theo', 'collected', ['seller', '101', 5], false],
  ['by a stranger', 'ben', 'collected', ['seller', '101', 1], false],
  ['before the order is complete', 'amara', 'fresh', ['seller', '101', 1], false],
])('a review %s rates nobody', async (_, name, order, answer, isTaken) => {
  const before = [ratings('101'), ratings('104')]
  expect((await review(name, order, answer)).status).toBe(isTaken)
  expect([ratings('101'), ratings('104')]).toEqual(before)
})

test('a skipped review can’t be given later', async () => {
  await ask('amara', ReviewApis.SKIP_REVIEW, 'collected')
  expect((await review('amara', 'collected', ['seller', '101', 5])).status).toBe(false)
})

test('a buyer’s tip is charged once, however often it is sent', async () => {
  const answers = await Promise.all([tip('amara', '4.5'), tip('amara', '4.50')])
  expect(answers.map(({ status }) => status)).toEqual([true, true])
  expect((await tip('amara', '6')).message).toBe('You have already tipped $4.50.')
  expect(tipsCharged()).toEqual([{ user_id: '102', amount: 450 }])

  const told = async (name: Neighbour) => (await ask(name, ReviewApis.GIVEN_TIP, 'driverArrived')).data
  expect(await told('amara')).toEqual({ tip_status: '1', tip_amount: '4.50' })
  expect(await told('theo')).toMatchObject({ tip_status: '0' })
})

test('a seller’s tip comes off their payment, and can’t be more than that', async () => {
  const before = sellersShare(stored('driverArrived'))
  expect((await tip('theo', '9999')).message).toBe('The tip cannot be more than your payment.')
  await tip('theo', '3')
  expect(sellersShare(stored('driverArrived'))).toBe(before - 300)
  expect(tipsCharged()).toEqual([])
})

test.each<[Neighbour, string, DemoOrder, string]>([
  ['amara', '-5', 'driverArrived', 'Tip invalid.'],
  ['amara', '3.2.1', 'driverArrived', 'Tip invalid.'],
  ['amara', '1.005', 'driverArrived', 'Tip invalid.'],
  ['amara', '0.00', 'driverArrived', 'Tip cannot be 0.'],
  ['amara', '2', 'driverAssigned', 'This order takes no tip now.'],
  ['amara', '2', 'collected', 'This order takes no tip now.'],
  ['ben', '2', 'driverArrived', 'This order could not be found.'],
])('%s can’t tip %s for the order %s', async (name, amount, order, message) => {
  expect((await tip(name, amount, order)).message).toBe(message)
  expect(tipsCharged()).toEqual([])
})

test('neither a closed delivery nor the driver of a car takes a tip', async () => {
  await pressInConsole(backend, 'Close a finished delivery', idOfOrder('driverArrived'))
  updateOrder(backend.db, stored('byCar'), { order_status: '28' })
  expect([(await tip('amara', '2')).status, (await tip('amara', '2', 'byCar')).status]).toEqual([false, false])
})

test('the tip for an on-demand delivery needs a saved card', async () => {
  const tipOwn = (name: Neighbour) => {
    const session = backend.signIn(name)
    const booked = addOrder(backend.db, {
      buyer_id: session.user_id,
      order_type: '4',
      order_status: '28',
      pay_amount: 0,
    })
    return backend.post(ReviewApis.ADD_TIP, { ...session, delivery_order_id: booked.order_id, tip_amount: '2' })
  }
  expect((await tipOwn('ben')).message).toBe('Please add a card for checkout.')
  expect((await tipOwn('amara')).status).toBe(true)
  expect(tipsCharged()).toEqual([{ user_id: '102', amount: 200 }])
})
