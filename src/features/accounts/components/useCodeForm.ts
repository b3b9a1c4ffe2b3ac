import type { Outcome } from '@/core/api/answer'
import { problemOf } from '@/toolkit/forms/problemOf'
import { useForm } from '@/toolkit/forms/useForm'
import { codeRules } from '../rules'

/** A form of one code. A refused code is emptied for the next try; without an answer it may still be right, and stays. */
export function useCodeForm(verify: (otp: string) => Promise<Outcome<unknown>>, next?: () => void) {
  return useForm({
    initial: { code: '' },
    rules: ({ code }) => codeRules(code),
    send: async ({ code }, set) => {
      const outcome = await verify(code)
      if (outcome.ok) return next && { next }
      if (!outcome.failure) set({ code: '' })
      return problemOf(outcome, 'code')
    },
  })
}
