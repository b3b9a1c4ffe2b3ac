/*
 * Keeps the bank account that payouts go to, one for each user. One endpoint shows it to its
 * owner, the other replaces it, and bankAccountOf also serves the code that pays sellers.
 */
import { payoutApi } from '@/core/api/endpoints'
import { bankRules, bankValues, longestAccountName } from '@/features/shipping/rules/bankForm'
import type { BankAccount } from '@/features/shipping/types'
import { done, refuse } from '../../../api/answers'
import { check } from '../../../api/check'
import { signedIn } from '../../../api/endpoints'
import { dateTime, text } from '../../../api/fields'
import type { Database } from '../../../storage/database'

export const bankAccountOf = (db: Database, user_id: string) =>
  db.get<BankAccount>(
    'SELECT bank_acc_name, account_no, routing_no, birthdate FROM bank_account WHERE user_id = ?',
    user_id,
  )

const account = {
  bank_acc_name: text(longestAccountName),
  account_no: text(20),
  routing_no: text(20),
  birthdate: dateTime,
}

export const bankAccountEndpoints = [
  signedIn(payoutApi.GET_BANK_DETAIL, {}, ({ db, user }) => {
    const onFile = bankAccountOf(db, user.user_id)
    // Having no account is answered as a refusal, not as an empty record.
    if (!onFile) throw refuse('No Data Found')
    return { ...onFile, type: 'debit' }
  }),

  signedIn(payoutApi.ADD_BANK_DETAIL, account, ({ db, fields, user: { user_id } }) => {
    // The rules have to be checked before the delete, so that a form that breaks them does not
    // cost the user the account on file.
    check(bankRules(bankValues(fields)))
    db.run('DELETE FROM bank_account WHERE user_id = ?', user_id)
    db.insert('bank_account', { ...fields, user_id })
    return done('Bank details updated!')
  }),
]
