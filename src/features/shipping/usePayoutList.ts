import { useUser } from '@/core/store/hooks'
import { parseObjectToArray } from '@/toolkit/rules/json'
import { dollars } from '@/toolkit/rules/money'
import { useRequest } from '@/toolkit/screens/useRequest'
import { fetchPayoutList } from './requests'
import { maskedAccount } from './rules/maskedAccount'
import type { PayoutRow } from './types'

/** A payout to the seller, or what was taken back from them. */
function readPayout({ payout_for, pay_number, refund_no, account_no, ...row }: PayoutRow) {
  const isRefund = payout_for !== '1'
  return {
    ...row,
    isRefund,
    isToBuyer: payout_for === '2',
    number: isRefund ? refund_no : pay_number,
    account_no: maskedAccount(account_no),
  }
}

export type Payout = ReturnType<typeof readPayout>

/** What the user has earned and been paid, for a `List`. It loads again whenever its screen comes to the front. */
export function usePayoutList() {
  const user = useUser()
  const { data, ...request } = useRequest(() => fetchPayoutList(), user && 'payouts', { reloadsOnReturn: true })
  // "$0" would be news to a seller whose list could not be loaded.
  const total = (amount: string | number | null | undefined) => (data ? dollars(amount ?? 0) : '–')
  return {
    ...request,
    pending: total(data?.pending),
    paid: total(data?.total),
    rows: parseObjectToArray(data?.list).map(readPayout),
  }
}
