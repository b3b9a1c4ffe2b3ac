import { refreshUser } from '@/core/session/refreshUser'
import type { AppDispatch, AppState } from '@/core/store/state'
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

    // All tries to post one draft are one attempt, so that a lost answer makes no second job. An edit can be repeated.
    const attempt_id = (!edited && draft.attempt_id) || newAttemptId()
    dispatch(changeJob({ attempt_id }))
    const { paid_listing, listing_price } = category
    const payment = namesPayment(category, { isEdit: !!edited, hasPaid: !!edited?.paidDetails }) && {
      paid_category: paid_listing,
      ...paymentFields(means ?? { kind: 'saved' }, listing_price, user.userData, attempt_id),
    }
    const form = { ...jobForm(draft, user.userData?.is_subscription ?? ''), ...payment }
    const outcome = await (edited ? editJob({ ...form, job_id: edited.job_id }) : addJob({ ...form, attempt_id }))

    // A member may have been refused because the membership is over. The next try then asks for the fee.
    const isRefused = !outcome.ok && !outcome.failure
    if (isRefused && !means && paid_listing === '1') await dispatch(refreshUser())

    if (outcome.ok && outcome.data) dispatch(jobDetails.answered(readJobDetails(outcome.data)))
    return outcome
  }
