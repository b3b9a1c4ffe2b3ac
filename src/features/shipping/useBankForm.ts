import { useAppDispatch } from '@/core/store/hooks'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { setBankAccount } from './payoutSlice'
import { addBankDetail } from './requests'
import { bankFields, bankRules, bankValues } from './rules/bankForm'
import type { BankAccount } from './types'

/** Edits and saves the account of `useBankAccount`, once that is known. `BankForm` draws the fields. */
export function useBankForm(account: BankAccount | null, onSaved: () => void) {
  const dispatch = useAppDispatch()
  const form = useForm({
    initial: bankValues(account),
    rules: bankRules,
    send: async (values) => {
      const fields = bankFields(values, account)
      const outcome = await addBankDetail(fields)
      if (!outcome.ok) return outcome
      dispatch(setBankAccount(fields))
      return { next: onSaved }
    },
  })
  useDiscardGuard(form.hasChanged)
  return form
}
