import { useState } from 'react'
import { underLoader } from '@/core/signals/underLoader'
import { withNews } from '@/core/store/drafts'
import { useAppDispatch } from '@/core/store/hooks'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { setBankAccount } from './payoutSlice'
import { addBankDetail, fetchBankDetail } from './requests'
import { bankFields, bankRules, bankValues } from './rules/bankForm'
import type { BankAccount } from './types'

const together = [['account_number', 'routing_number'] as const]

/** Edits and saves the account of `useBankAccount`, once that is known. `BankForm` draws the fields. */
export function useBankForm(account: BankAccount | null, onSaved: () => void) {
  const dispatch = useAppDispatch()
  const [before, setBefore] = useState(account)
  const form = useForm({
    initial: bankValues(account),
    rules: bankRules,
    send: async (typed, set) => {
      // What another device has changed meanwhile stays, or payouts would go to the earlier account.
      const latest = before && (await underLoader(fetchBankDetail()))
      if (latest?.failure) return latest
      const onFile = latest?.data ?? before
      const mine = { start: bankValues(before), sent: typed, now: typed }
      const values = withNews(mine, bankValues(onFile), { together })

      const fields = bankFields(values, onFile)
      const outcome = await underLoader(addBankDetail(fields))
      if (!outcome.ok) return outcome
      set(values)
      setBefore(fields)
      dispatch(setBankAccount(fields))
      return { next: onSaved }
    },
  })
  useDiscardGuard(form.hasChanged)
  return form
}
