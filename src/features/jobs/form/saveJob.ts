import { refreshUser } from '@/core/session/refreshUser'
import type { AppDispatch, AppState } from '@/core/store/state'
import { addOnce } from '@/features/payments/addOnce'
import { newAttemptId } from '@/features/payments/newAttemptId'
import { paymentFields } from '@/features/payments/paymentFields'
import type { PaymentMeans } from '@/features/payments/types'
import { jobDetails } from '../jobDetails'
import { changeJob } from '../jobFormSlice'
import { readJobDetails } from '../readJob'
import { addJob, editJob } from '../requests'
import { namesPayment } from '../rules/categoryFee'
import type { JobCategoryRecord } from '../types'
import { jobForm } from './jobForm'

/** Saves the draft in its category, with the `means` for the fee if it owes one. */
export const saveJob =
  (category: JobCategoryRecord, means?: PaymentMeans) => async (dispatch: AppDispatch, getState: () => AppState) => {
    const { jobForm: draft, user } = getState()
    const edited = draft.otherJobDetail
    const { paid_listing, listing_price } = category
    const hasPayment = namesPayment(category, { isEdit: !!edited, hasPaid: !!edited?.paidDetails })
    const formFor = (attempt_id: string) => ({
      ...jobForm(draft, user.userData?.is_subscription ?? ''),
      ...(hasPayment && {
        paid_category: paid_listing,
        ...paymentFields(means ?? { kind: 'saved' }, listing_price, user.userData, attempt_id),
      }),
    })
    const edit = ({ job_id }: { job_id: string }) => editJob({ ...formFor(newAttemptId()), job_id })
    const add = (attempt_id: string) => addJob({ ...formFor(attempt_id), attempt_id })
    const outcome = await (edited ? edit(edited) : dispatch(addOnce({ draft, change: changeJob, add, edit })))

    // A member may have been refused because the membership is over. The next try then asks for the fee.
    const isRefused = !outcome.ok && !outcome.failure
    if (isRefused && !means && paid_listing === '1') await dispatch(refreshUser())

    if (outcome.ok && outcome.data) dispatch(jobDetails.answered(readJobDetails(outcome.data)))
    return outcome
  }
