import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { deviceStorage } from '@/platform/deviceStorage'
import { newDevice } from '@/testing/newDevice'
import { startApp, type TestApp } from '@/testing/startApp'
import { people } from '../../../server/features/accounts/demoPeople'
import { ListenerNames } from '../signals/channels'
import { listen } from '../signals/eventBus'
import { underLoader } from '../signals/underLoader'
import { boostIsEnable } from './endpoints'
import { post } from './post'

const { PAID_BOOST } = boostIsEnable
const boost = post(PAID_BOOST, { once: true })

let app: TestApp
beforeEach(async () => {
  app = await startApp()
  await app.logIn('theo')
})

const teapot = { type: '1', type_id: '1001' } as const
const profile = { type: '4', type_id: people.theo.user_id } as const
const payment = { payment_method: '1', payment_card_type: 'old', strip_token: '', stripe_customer_id: '' } as const

type Item = typeof teapot | typeof profile

/** Each form is another one. Without a name, it is always the same. */
function buy(item: Item = teapot, form = 'form') {
  const pay_amount = item === profile ? '4.99' : '2.99'
  return boost({ ...payment, ...item, pay_amount, name: '', email: '' }, { from: { form } })
}
const buyAndLose = (item?: Item, from?: string) => {
  app.loseNext(PAID_BOOST)
  return buy(item, from)
}
const charges = () => app.backend.chargesOf('theo').map(({ amount }) => amount)
const placed = /^Your listing “Hand-thrown .*” has been boosted\. Do you want/

test('sent again from the same form after a lost answer, it gets that answer, and then it is a new wish', async () => {
  expect(await buyAndLose()).toMatchObject({ ok: false, failure: 'network' })
  expect(await buy()).toMatchObject({ ok: true, message: 'Your listing has been boosted.' })
  expect(charges()).toEqual([299])
  await buy()
  expect(charges()).toEqual([299, 299])
})

test.each<[string, Item, string]>([
  ['something else from the same form', profile, 'form'],
  ['something else from another form', profile, 'another'],
  ['the same from another form', teapot, 'another'],
])('%s is asked about first, and only then paid as well', async (_, item, from) => {
  const price = item === profile ? 499 : 299
  await buyAndLose()
  expect(await buy(item, from)).toMatchObject({ ok: false, message: '' })
  expect(app.questions).toEqual([expect.stringMatching(placed)])
  expect(charges()).toEqual([299])

  // Now they know of the first.
  expect(await buy(item, from)).toMatchObject({ ok: true })
  expect(app.questions).toHaveLength(1)
  expect(charges()).toEqual([299, price])
})

test('a form that has lost an answer pays once, also after its person has heard of it elsewhere', async () => {
  await buyAndLose()
  app.answerWith('Yes, both')
  expect(await buy(profile, 'another')).toMatchObject({ ok: true })
  expect(await buy()).toMatchObject({ ok: true })
  expect(charges()).toEqual([299, 499])
})

test('they hear of all that has arrived, whatever has been lost on its way since', async () => {
  await buyAndLose()
  app.intercept(PAID_BOOST, () => Promise.reject(new Error('Lost on its way.')))
  await buy(teapot, 'second')
  await buyAndLose(profile, 'third')
  expect(app.questions).toEqual([])
  await buy(profile, 'fourth')
  expect(app.questions).toEqual([expect.stringMatching(placed)])
})

test('no loading indicator covers the app while somebody is asked', async () => {
  const seen: string[] = []
  const { CLOSE_LOADER, OPEN_LOADER } = ListenerNames.LOADER
  for (const name of [CLOSE_LOADER, OPEN_LOADER, ListenerNames.ALERT.POP_ALERT])
    onTestFinished(listen(name, () => seen.push(name)))
  await buyAndLose()
  await underLoader(buy(profile, 'another'))
  expect(seen[seen.indexOf(ListenerNames.ALERT.POP_ALERT) - 1]).toBe(CLOSE_LOADER)
  expect(seen.at(-1)).toBe(CLOSE_LOADER)
})

test('what never arrived, was refused or has ended stands in nobody’s way', async () => {
  app.intercept(PAID_BOOST, () => Promise.reject(new Error('Lost on its way.')))
  await buy()
  app.backend.payments.setFailing(people.theo.user_id, true)
  expect(await buy()).toMatchObject({ ok: false, message: 'Your card was declined.' })
  app.backend.payments.setFailing(people.theo.user_id, false)
  await buyAndLose()
  app.backend.db.run("UPDATE boost SET ends_at = '2020-01-01 00:00:00'")
  expect(await buy(profile)).toMatchObject({ ok: true })
  expect(app.questions).toEqual([])
  expect(charges()).toEqual([299, 499])
})

test('an attempt is that of one person, and no clock ends it', async () => {
  const attempt = () => app.requests.findLast(({ path }) => path === PAID_BOOST)?.fields.attempt_id
  await buyAndLose()
  const first = attempt()
  await app.logIn('amara')
  await buyAndLose()
  expect(attempt()).not.toBe(first)
  await app.logIn('theo')
  await buyAndLose()
  expect(attempt()).toBe(first)

  // The phone was two days behind.
  vi.setSystemTime(Date.now() + 48 * 3_600_000)
  onTestFinished(() => void vi.useRealTimers())
  await buy()
  expect(attempt()).toBe(first)
})

test('two tabs pay once, and each knows what the other has lost', async () => {
  const kept = newDevice()
  expect(await Promise.all([buy(), buy()])).toMatchObject([{ ok: true }, { ok: true }])
  expect(charges()).toEqual([299])

  await buyAndLose()
  const open = new Map(kept)
  await buy()
  // Another tab has lost this answer, and not heard of the next.
  for (const [key, text] of open) kept.set(key, text)
  await buy()
  expect(charges()).toEqual([299, 299])
})

test.each(['[{', '{}'])('a kept list that reads %s stops no payment', async (kept) => {
  const read = vi.spyOn(deviceStorage, 'read').mockResolvedValue(kept)
  onTestFinished(() => read.mockRestore())
  await buyAndLose()
  expect(await buy()).toMatchObject({ ok: true })
  expect(charges()).toEqual([299])
})
