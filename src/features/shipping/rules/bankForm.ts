import { toLocalFromUtc, toUtcFromLocal } from '@/toolkit/rules/dates'
import type { FieldRule } from '@/toolkit/rules/firstFailing'
import type { BankAccount } from '../types'

type BankValues = ReturnType<typeof bankValues>

/** An account as the form holds it. The birth date is a day by the phone's calendar: "1990-03-07". */
export const bankValues = (account: BankAccount | null) => ({
  account_holder_name: account?.bank_acc_name ?? '',
  account_number: account?.account_no ?? '',
  routing_number: account?.routing_no ?? '',
  birth_date: toLocalFromUtc(account?.birthdate, 'YYYY-MM-DD'),
})

/** The most characters of a holder's name. */
export const longestAccountName = 100

export const bankRules = (values: BankValues): FieldRule<keyof BankValues>[] => [
  [values.account_holder_name !== '', 'Please enter your account name.', 'account_holder_name'],
  [values.account_number !== '', 'Please enter account number.', 'account_number'],
  [values.routing_number !== '', 'Please enter routing number.', 'routing_number'],
  [values.birth_date !== '', 'Please select your birth date.', 'birth_date'],
  [/^\d{4,17}$/.test(values.account_number), 'An account number has 4 to 17 digits.', 'account_number'],
  [/^\d{9}$/.test(values.routing_number), 'A routing number has 9 digits.', 'routing_number'],
]

/** A chosen day is taken at noon, which is the same day in UTC too. One that is on file goes back as it came. */
export function bankFields(values: BankValues, onFile: BankAccount | null): BankAccount {
  const isUnchanged = onFile !== null && values.birth_date === bankValues(onFile).birth_date
  return {
    bank_acc_name: values.account_holder_name,
    birthdate: isUnchanged ? onFile.birthdate : toUtcFromLocal(`${values.birth_date} 12:00:00`),
    routing_no: values.routing_number,
    account_no: values.account_number,
  }
}
