import { payoutApi } from '@/core/api/endpoints'
import type { BankAccount } from '@/features/shipping/types'
import { done, refuse } from '../../../api/answers'
import { signedIn } from '../../../api/endpoints'
import { dateTime, matching, text } from '../../../api/fields'
import type { Database } from '../../../storage/database'

export const bankAccountOf = (db: Database, user_id: string) =>
  db.get<BankAccount>(
    'SELECT bank_acc_name, account_no, routing_no, birthdate FROM bank_account WHERE user_id = ?',
    user_id,
  )

const account = {
  bank_acc_name: text(100).saying('Please enter the account holder’s name, in 100 characters at most.'),
  account_no: matching(/^\d{4,17}$/).saying('An account number has 4 to 17 digits.'),
  routing_no: matching(/^\d{9}$/).saying('A routing number has 9 digits.'),
  birthdate: dateTime.saying('Please select your birth date.'),
}

export const bankAccountEndpoints = [
  signedIn(payoutApi.GET_BANK_DETAIL, {}, ({ db, user }) => {
    const onFile = bankAccountOf(db, user.user_id)
    if (!onFile) throw refuse('No Data Found')
    return { ...onFile, type: 'debit' }
  }),

  signedIn(payoutApi.ADD_BANK_DETAIL, account, ({ db, fields, user: { user_id } }) => {
    db.run('DELETE FROM bank_account WHERE user_id = ?', user_id)
    db.insert('bank_account', { ...fields, user_id })
    return done('Bank details updated!')
  }),
]
