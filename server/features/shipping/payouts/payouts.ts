import { payoutApi } from '@/core/api/endpoints'
import { maskedAccount } from '@/features/shipping/rules/maskedAccount'
import type { PayoutRow } from '@/features/shipping/types'
import { amountText } from '../../../api/amountText'
import { refuse } from '../../../api/answers'
import { signedIn } from '../../../api/endpoints'
import type { ConsoleAction } from '../../../console/consoleAction'
import { timestamp, type Database } from '../../../storage/database'
import { bankAccountOf } from './bankAccounts'
import { earningsOf } from './earnings'

interface Payout {
  payout_id: string
  cents: number
  account_no: string
  at: string
  line: number
}

const payoutsOf = (db: Database, user_id: string) =>
  db.all<Payout>(
    'SELECT payout_id, cents, account_no, create_at AS at, last_log_line AS line FROM payout WHERE user_id = ?',
    user_id,
  )

/** A seller's payouts and refunds up to a time, oldest first, with what has been paid and what is still owed, in cents. */
function statementOf(db: Database, user_id: string, until = timestamp()) {
  const entries = [...earningsOf(db, user_id), ...payoutsOf(db, user_id)]
    .filter(({ at }) => at <= until)
    .sort((a, b) => a.at.localeCompare(b.at) || a.line - b.line)

  const rows: PayoutRow[] = []
  let [paid, pending] = [0, 0]
  // A refund is set off against the account that was paid last, or that will be paid first.
  let account_no = maskedAccount(bankAccountOf(db, user_id)?.account_no)
  const addRow = (kind: Pick<PayoutRow, 'id' | 'payout_for' | 'pay_number' | 'refund_no'>, at: string, cents: number) =>
    rows.push({
      ...kind,
      create_at: at,
      total_payout: amountText(cents),
      account_no,
      remaining_balance: amountText(pending),
    })

  for (const entry of entries) {
    if ('payout_id' in entry) {
      paid += entry.cents
      pending -= entry.cents
      account_no = entry.account_no
      const id = `PO-${entry.payout_id}`
      addRow({ id, payout_for: '1', pay_number: id, refund_no: '' }, entry.at, entry.cents)
    } else {
      pending += entry.change
      const id = `RF-${String(entry.line).padStart(6, '0')}`
      if (entry.refunded) addRow({ id, payout_for: '2', pay_number: '', refund_no: id }, entry.at, entry.refunded)
    }
  }
  return { rows, paid, pending }
}

/** Sends what a seller is owed to their account on file, if there is any of both. */
export function payOut(db: Database, user_id: string, at = timestamp(), payout_id = db.newId()) {
  const account = bankAccountOf(db, user_id)
  const { pending: cents } = statementOf(db, user_id, at)
  if (!account || cents <= 0) return
  const last_log_line = db.get<{ line: number }>('SELECT max(rowid) AS line FROM order_log')?.line
  const account_no = maskedAccount(account.account_no)
  db.insert('payout', { payout_id, user_id, cents, account_no, create_at: at, last_log_line })
}

/** For a seller who leaves: once they are gone, nobody knows where their money belongs. */
export function payOutTheRest(db: Database, user_id: string): undefined {
  payOut(db, user_id)
  const { pending } = statementOf(db, user_id)
  if (pending <= 0) return
  throw refuse(`Please add a bank account under “Payments” first. You are still owed $${amountText(pending)}.`)
}

export const payoutListEndpoint = signedIn(payoutApi.PAYOUT_LIST, {}, ({ db, user }) => {
  const { rows, paid, pending } = statementOf(db, user.user_id)
  return { total: amountText(paid), pending: amountText(pending), list: rows.reverse() }
})

export const payOutAction: ConsoleAction = {
  person: 'Bank',
  label: 'Pay out a seller',
  choices: ({ db }) =>
    db
      .all<{ id: string; name: string }>(
        'SELECT user_id AS id, first_name AS name FROM bank_account JOIN user USING (user_id)',
      )
      .flatMap(({ id, name }) => {
        const { pending } = statementOf(db, id)
        return pending > 0 ? [{ id, label: `${name} · $${amountText(pending)}` }] : []
      }),
  run: ({ db }, user_id) => void payOut(db, user_id),
}
