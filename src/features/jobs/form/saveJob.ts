import { readOutcome, type Outcome } from '@/core/api/answer'
import type { Grouping } from '@/core/store/drafts'
import type { AppThunk } from '@/core/store/state'
import { checkMembership, feeFields } from '@/features/boost/feeFields'
import type { PaymentMeans } from '@/features/payments/types'
import { takeLatest } from '@/toolkit/forms/takeLatest'
import { fillJob } from '../jobFormSlice'
import { jobKind } from '../jobKind'
import { addJob, editJob } from '../requests'
import type { JobCategoryRecord, JobDraft } from '../types'
import { draftOf } from './draftOf'
import { getOwnJob } from './getOwnJob'
import { jobForm } from './jobForm'

const grouping: Grouping<keyof JobDraft> = {
  together: [
    ['jobCategory', 'jobCategoryName'],
    ['jobZipCode', 'city', 'state', 'cityId', 'stateId'],
    ['pay', 'fixAmount', 'minRange', 'maxRange', 'rateType'],
  ],
  lists: { tagArray: '' },
}

const loadDraft = async (job_id: string) => readOutcome(await getOwnJob(job_id), draftOf)

/** Saves the draft in its category, with the `means` for the fee if it owes one. */
export const saveJob =
  (category: JobCategoryRecord, means?: PaymentMeans): AppThunk<Outcome<{ job_id: string }>> =>
  async (dispatch, getState) => {
    const { otherJobDetail: edited } = getState().jobForm
    const latest = edited && (await dispatch(takeLatest(() => loadDraft(edited.job_id), fillJob, grouping)))
    if (latest?.failure) return { ...latest, data: null }

    const { jobForm: draft, user, window } = getState()
    const { otherJobDetail: job } = draft
    const form = {
      ...jobForm(draft, user.userData?.is_subscription ?? ''),
      ...feeFields(category, means, job && !!job.paidDetails?.id),
    }
    const options = { from: window, finish: () => dispatch(jobKind.created()) }
    const outcome = await (job ? editJob({ ...form, job_id: job.job_id }, options) : addJob(form, options))
    await dispatch(checkMembership(outcome, category, means))
    return outcome
  }
