import type { Outcome } from '@/core/api/answer'
import type { AppThunk } from '@/core/store/state'
import { setBankAccount } from '../payoutSlice'
import { fetchBankDetail } from '../requests'

/** A refusal means that there is no account. Without an answer, what was known stays. */
export const loadBankAccount = (): AppThunk<Outcome<unknown>> => async (dispatch) => {
  const outcome = await fetchBankDetail()
  if (outcome.failure) return outcome
  dispatch(setBankAccount(outcome.ok ? outcome.data : null))
  return { ...outcome, ok: true }
}
