import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { authApi, subscriptionApi } from '@/core/api/endpoints'
import { refreshUser } from '@/core/session/refreshUser'
import { userPaymentList } from '@/features/payments/requests'
import type { PaymentMeans } from '@/features/payments/types'
import { startApp, type TestApp } from '@/testing/startApp'
import { endPeriodNow } from '../../../../server/features/boost/subscriptions'
import { demoCard } from '../../../../server/features/payments/demoCards'
import { fetchPremiumPlan } from '../premiumPlan'
import type { SubscriptionPlan } from '../types'
import { cancelMembership, getSubscriptionsDetail, subscribe } from './membership'

let app: TestApp
beforeEach(async () => void (app = await startApp()))

const user = () => app.state().user.userData!

function newCard(number?: string): PaymentMeans {
  const card = { id: demoCard(app.backend.db, number), brand: 'visa', last4: '4242', exp_month: 8, exp_year: 2040 }
  return { kind: 'new', card, holder: 'Ben', remember: true }
}

async function join(means = newCard(), changes?: Partial<SubscriptionPlan>) {
  const plan = (await app.dispatch(fetchPremiumPlan())).data!
  return app.dispatch(subscribe(user(), { ...plan, ...changes }, means))
}

const detail = async () => (await getSubscriptionsDetail({ subscription_id: user().subscription_id ?? '' })).data!
const months = async () => {
  const { list } = (await userPaymentList()).data!
  return list.filter(({ payment_type }) => payment_type === 'subscription').map(({ paid_amount }) => paid_amount)
}
const daysLeft = async () => (Date.parse(`${(await detail()).plan_period_end}Z`) - Date.now()) / 86_400_000
const sent = () => app.requests.findLast(({ path }) => path === subscriptionApi.CREATE_SUBSCRIPTION)?.fields

test('a subscription costs a month, comes once, and runs until its date after a cancellation', async () => {
  await app.logIn('ben')
  await join()
  expect(sent()).toMatchObject({
    payment_card_type: 'new',
    payment_method: '1',
    pay_amount: '9.99',
    name: 'Ben Okafor',
  })
  expect(user()).toMatchObject({ is_subscription: '1', remember_card: '0' })
  expect(await daysLeft()).toBeGreaterThan(27)
  expect((await join()).message).toBe('You already have Premium.')

  const { stripe_subscription_id } = await detail()
  await app.dispatch(cancelMembership(await detail()))
  expect(user()).toMatchObject({ is_subscription: '1', subscription_id: '' })
  expect(await daysLeft()).toBeGreaterThan(27)

  endPeriodNow.run(app.backend, stripe_subscription_id)
  await app.dispatch(refreshUser())
  expect(user()).toMatchObject({ is_subscription: '0' })
  expect(await getSubscriptionsDetail({ subscription_id: '' })).toMatchObject({ ok: false })
  expect(app.toasts).toEqual(['You already have Premium.'])
  expect(await months()).toEqual(['9.99'])
})

test('Apple Pay goes out as "old", and its token is what is charged', async () => {
  await app.logIn('ben')
  const token = demoCard(app.backend.db)
  expect(await join({ kind: 'applePay', token, amount: '9.99' })).toMatchObject({ ok: true })
  expect(sent()).toMatchObject({ payment_card_type: 'old', payment_method: '2', strip_token: token })
})

test('a lowered price and another person’s subscription are refused', async () => {
  await app.logIn('theo')
  const theos = await detail()
  await app.logIn('ben')
  expect((await join(newCard(), { subscription_price: '0.99' })).message).toMatch(/^The price has changed/)
  expect((await app.dispatch(cancelMembership(theos))).ok).toBe(false)
  expect((await getSubscriptionsDetail({ subscription_id: theos.stripe_subscription_id })).ok).toBe(false)
  expect(await app.logIn('theo')).toMatchObject({ is_subscription: '1' })
})

test('the gates open even if the profile can’t be read afterwards', async () => {
  await app.logIn('ben')
  app.loseNext(authApi.GET_PROFILE)
  await join()
  expect(user().is_subscription).toBe('1')
})

test('whoever logs in before the profile has been read again is no member by it', async () => {
  await app.logIn('ben')
  const { ready, release } = app.holdNext(authApi.GET_PROFILE)
  const joining = join()
  await ready
  await app.logIn('amara')
  release()
  await joining
  expect(user()).toMatchObject({ first_name: 'Amara Reyes', is_subscription: '0' })
})

test('joining after a cancellation is no retry of a subscription whose answer was lost', async () => {
  await app.logIn('ben')
  app.loseNext(subscriptionApi.CREATE_SUBSCRIPTION)
  await join()
  await app.dispatch(cancelMembership(await detail()))
  await join()
  expect([user().subscription_id, await months()]).toEqual([expect.stringMatching(/./), ['9.99', '9.99']])
  // The new month follows the one that was paid for.
  expect(await daysLeft()).toBeGreaterThan(55)
})

test('cancelling ends the membership that runs, though the page still names the one before', async () => {
  await app.logIn('theo')
  const before = await detail()
  await app.dispatch(cancelMembership(before))
  await join()
  await app.dispatch(cancelMembership(before))
  expect(await app.logIn('theo')).toMatchObject({ subscription_id: '' })
})

test('a period that is long over is renewed once, by the next request', async () => {
  await app.logIn('nadia')
  app.backend.db.run("UPDATE subscription SET period_end = datetime('now', '-100 days')")
  expect(await daysLeft()).toBeGreaterThan(27)
  expect(await months()).toEqual(['9.99', '9.99'])
})

test('what began on the 31st ends on the last day of a short month, and on the 31st again', async () => {
  onTestFinished(() => void vi.useRealTimers())
  const on = (day: string) => vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${day}T12:00:00`) })
  on('2027-01-31')
  await app.logIn('ben')
  await join()
  const ends = []
  for (const day of ['2027-02-01', '2027-03-01', '2027-04-01', '2027-05-01']) {
    on(day)
    ends.push((await detail()).plan_period_end.slice(0, 10))
  }
  expect(ends).toEqual(['2027-02-28', '2027-03-31', '2027-04-30', '2027-05-31'])
})

test('a refused renewal ends the membership, and a mail says so', async () => {
  const { user_id, email, subscription_id = '' } = await app.logIn('nadia')
  app.backend.payments.setFailing(user_id, true)
  endPeriodNow.run(app.backend, subscription_id)
  await app.dispatch(refreshUser())
  expect([user().is_subscription, await months()]).toEqual(['0', ['9.99']])
  expect(app.backend.outbox.list()).toMatchObject([{ mail: { to: email, subject: 'Your Premium has ended' } }])
})
