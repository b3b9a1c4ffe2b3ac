import { OrdersApi, productApi } from '@/core/api/endpoints'
import { done, refuse } from '../../api/answers'
import { signedIn } from '../../api/endpoints'
import { id, unread } from '../../api/fields'
import type { Database } from '../../storage/database'
import type { Till } from './till'

/** The id of the card that was saved last, which pays where no other is named. Empty if there is none. */
export const savedCardOf = (db: Database, user_id: string) =>
  db.get<{ card: string }>('SELECT payment_method_id AS card FROM user WHERE user_id = ?', user_id)?.card ?? ''

type Payer = Till & { user: { user_id: string }; fields: { saved_card?: string } }

/** The saved card that a form has shown, if it names one: the person may have saved another since. */
export function shownCardOf({ db, payments, user, fields: { saved_card: shown } }: Payer) {
  if (!shown) return savedCardOf(db, user.user_id)
  if (payments.cardsOf(user.user_id).some((card) => card.id === shown)) return shown
  throw refuse('This card is no longer saved. Please choose another.')
}

/** Makes a card the person's saved one, and gives the id by which it is charged from now on. */
export function rememberCard({ db, payments }: Till, user_id: string, source: string) {
  const card = payments.saveCard(source, user_id)
  db.run(
    "UPDATE user SET stripe_customer_id = ?, payment_method_id = ?, remember_card = '1' WHERE user_id = ?",
    `cus_${user_id}`,
    card,
    user_id,
  )
  return card
}

export const cardEndpoints = [
  /** The app shows the first card, so that is the one that was saved last. */
  signedIn(OrdersApi.GET_CARD, { ...unread('stripe_customer_id') }, ({ db, payments, user }) => {
    const saved = savedCardOf(db, user.user_id)
    return payments.cardsOf(user.user_id).sort((one, other) => Number(other.id === saved) - Number(one.id === saved))
  }),

  signedIn(productApi.ADD_CARD, { strip_token: id }, (context) => {
    rememberCard(context, context.user.user_id, context.fields.strip_token)
    return done('Card saved successfully.')
  }),
]
