import dayjs from 'dayjs'
import { subscriptionApi } from '@/core/api/endpoints'
import type { SubscriptionDetail } from '@/features/boost/types'
import { amountText } from '../../api/amountText'
import { done, Refusal, refuse } from '../../api/answers'
import { anotherAccount, anyone, owner, signedIn } from '../../api/endpoints'
import { id, unread } from '../../api/fields'
import type { Choice, ConsoleAction } from '../../console/consoleAction'
import type { Resources } from '../../resources'
import type { Database } from '../../storage/database'
import { timeOf } from '../../time'
import { paying } from '../payments/paying'
import { chargeLater, takePayment, type Bill } from '../payments/takePayment'

const planId = 'premium-monthly'

/** One month of the plan. */
export const premiumBill: Omit<Bill, 'paid_for'> = { amount: 999, name: 'Vicinora Premium', type: 'subscription' }

/** What began on the 31st ends on the last day of a shorter month, and on the 31st of the next one again. */
function monthAfter(start: Date, first = start) {
  const next = dayjs(start).add(1, 'month')
  const day = Math.min(dayjs(first).date(), next.daysInMonth())
  const mayBeCut = dayjs(start).date() === dayjs(start).daysInMonth()
  return (mayBeCut && day > next.date() ? next.date(day) : next).toDate()
}

const firstPaid = (db: Database, subscription_id: string) =>
  db.get<{ at: string }>('SELECT min(created_at) AS at FROM payment WHERE paid_for = ?', subscription_id)!.at

/** By the server's own record, whatever a request says. */
export const isMember = (db: Database, user_id: string) =>
  db.get("SELECT 1 FROM user WHERE user_id = ? AND is_subscription = '1'", user_id) !== undefined

/** Whether their membership goes on after its month. Once it is cancelled, it only lasts until then. */
const isRenewed = (db: Database, user_id: string) =>
  db.get("SELECT 1 FROM user WHERE user_id = ? AND subscription_id <> ''", user_id) !== undefined

/** There is never more than one that runs. */
const runningOf = (db: Database, user_id: string) =>
  db.get<SubscriptionDetail>(
    `SELECT status, period_end AS plan_period_end, subscription_id AS stripe_subscription_id
     FROM subscription WHERE user_id = ? AND status = 'active'`,
    user_id,
  )

const ownerOf = (db: Database, subscription_id: string | undefined) =>
  db.get<{ user_id: string }>('SELECT user_id FROM subscription WHERE subscription_id = ?', subscription_id)?.user_id

interface Subscription {
  subscription_id: string
  user_id: string
  /** Has paid the first month, and will pay the next ones. */
  card: string
}

export function startSubscription(db: Database, subscription: Subscription, start = new Date()) {
  const { subscription_id, user_id } = subscription
  db.insert('subscription', { ...subscription, period_end: monthAfter(start) })
  db.run("UPDATE user SET is_subscription = '1', subscription_id = ? WHERE user_id = ?", subscription_id, user_id)
}

function endSubscription(db: Database, user_id: string) {
  db.run("UPDATE subscription SET status = 'canceled' WHERE user_id = ? AND status = 'active'", user_id)
  db.run("UPDATE user SET is_subscription = '0', subscription_id = '' WHERE user_id = ?", user_id)
}

interface Due extends Subscription {
  period_end: string
  email: string
}

function renew(resources: Resources, { subscription_id, user_id, card, period_end, email }: Due) {
  const { db, outbox } = resources
  if (!isRenewed(db, user_id)) return endSubscription(db, user_id)
  try {
    chargeLater(resources, { ...premiumBill, user_id, card, paid_for: subscription_id })
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
    endSubscription(db, user_id)
    const text = `We could not renew your membership. ${error.message} You can join again at any time.`
    return outbox.mail({ to: email, subject: 'Your Premium has ended', text })
  }
  // Nobody pays for the months in which the server was switched off.
  const next = monthAfter(new Date(timeOf(period_end)), new Date(timeOf(firstPaid(db, subscription_id))))
  const end = next > new Date() ? next : monthAfter(new Date())
  db.run('UPDATE subscription SET period_end = ? WHERE subscription_id = ?', end, subscription_id)
}

/** Renews each subscription whose period is over, or ends it if it was cancelled or its card is refused. */
export function renewSubscriptions(resources: Resources): undefined {
  const { db } = resources
  const due = db.all<Due>(
    `SELECT subscription.subscription_id, user_id, card, period_end, email FROM subscription JOIN user USING (user_id)
     WHERE status = 'active' AND period_end <= ?`,
    new Date(),
  )
  for (const subscription of due) db.transaction(() => renew(resources, subscription))
}

export const subscriptionEndpoints = [
  anyone(subscriptionApi.GET_SUBSCRIPTION_PLAN, { ...unread('country_id') }, () => ({
    plan_id: planId,
    subscription_price: amountText(premiumBill.amount),
  })),

  signedIn(subscriptionApi.GET_SUBSCRIPTION_DETAILS, { subscription_id: id.optional }, ({ db, fields, user }) => {
    if ((ownerOf(db, fields.subscription_id) ?? user.user_id) !== user.user_id) throw anotherAccount()
    const detail = runningOf(db, user.user_id)
    if (!detail) throw refuse('No Data Found')
    return detail
  }),

  paying(
    subscriptionApi.CREATE_SUBSCRIPTION,
    { plan_id: id, ...unread('email', 'name') },
    (context) => {
      const { db, fields } = context
      const { user_id } = context.user
      if (fields.plan_id !== planId) throw refuse('This plan is no longer offered.')
      if (isRenewed(db, user_id)) throw refuse('You already have Premium.')
      const subscription_id = db.newId()
      const { card } = takePayment(context, { ...premiumBill, paid_for: subscription_id })!
      // It follows what is left of a cancelled one.
      const left = runningOf(db, user_id)
      endSubscription(db, user_id)
      startSubscription(db, { subscription_id, user_id, card }, left && new Date(timeOf(left.plan_period_end)))
      return done('Subscribed successfully.')
    },
    ({ db, user }) => (isRenewed(db, user.user_id) ? { words: 'You have Premium now.' } : undefined),
  ),

  /** It runs until the date that is paid for. The page may name one that was followed by another on another device. */
  owner(
    subscriptionApi.CANCEL_SUBSCRIPTION_PLAN,
    { stripe_subscription_id: id },
    ({ db, fields }) => ownerOf(db, fields.stripe_subscription_id),
    ({ db, user }) => void db.update('user', { user_id: user.user_id }, { subscription_id: '' }),
  ),
]

export const endPeriodNow: ConsoleAction = {
  person: 'Bank',
  label: 'End a subscription’s period now',
  choices: ({ db }) =>
    db.all<Choice>(
      `SELECT subscription.subscription_id AS id, first_name AS label FROM subscription JOIN user USING (user_id)
       WHERE status = 'active' ORDER BY first_name`,
    ),
  run(resources, subscription_id) {
    resources.db.run('UPDATE subscription SET period_end = ? WHERE subscription_id = ?', new Date(), subscription_id)
    renewSubscriptions(resources)
  },
}
