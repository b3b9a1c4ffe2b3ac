import type { Context } from '../../api/endpoints'
import type { Database } from '../../storage/database'
import { timestamp } from '../../storage/database'
import { ago, day } from '../../time'

/** How often something may be tried with one address. */
export interface Allowance {
  /** By one sender, within some time. More from elsewhere don't count, or anybody could lock the owner out. */
  each: number
  within: number
  /** By all together, as one person may have many addresses. */
  allPerDay: number
}

type Trier = Pick<Context, 'db' | 'sender'>

export function mayTry({ db, sender }: Trier, what: string, email: string, { each, within, allPerDay }: Allowance) {
  const tries = db.get<{ own: number; all: number }>(
    `SELECT count(*) FILTER (WHERE sender = ? AND tried_at >= ?) AS own, count(*) AS "all"
     FROM account_try WHERE email = ? AND what = ? AND tried_at >= ?`,
    sender,
    ago(within),
    email,
    what,
    ago(day),
  )
  return !tries || (tries.own < each && tries.all < allPerDay)
}

export function countTry({ db, sender }: Trier, what: string, email: string) {
  db.run('DELETE FROM account_try WHERE tried_at < ?', ago(day))
  db.insert('account_try', { email, what, sender, tried_at: timestamp() })
}

/** Once the owner has shown that the address is theirs. */
export const forgetTries = (db: Database, email: string) => db.run('DELETE FROM account_try WHERE email = ?', email)
