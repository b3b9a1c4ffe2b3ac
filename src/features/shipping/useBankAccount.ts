import { useAppDispatch, useAppSelector, useUser } from '@/core/store/hooks'
import { useRequest } from '@/toolkit/screens/useRequest'
import { loadBankAccount } from './payout/loadBankAccount'

/** The account on file: null for none, undefined while that is unknown. With `fresh`, each visit asks for it again. */
export function useBankAccount({ fresh }: { fresh: boolean }) {
  const dispatch = useAppDispatch()
  const user = useUser()
  const account = useAppSelector((state) => state.payout.account)
  const request = useRequest(() => dispatch(loadBankAccount()), user && 'bank account', {
    reloadsOnReturn: fresh,
    isFresh: () => !fresh && account !== undefined,
  })
  return { account, request }
}
