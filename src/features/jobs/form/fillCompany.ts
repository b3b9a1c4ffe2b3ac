import type { Outcome } from '@/core/api/answer'
import type { AppThunk } from '@/core/store/state'
import { fillJob } from '../jobFormSlice'
import { getCompanyDetails } from '../requests'
import type { CompanyRecord, JobDraft } from '../types'
import { companyOf } from './draftOf'

const isUntouched = ({ companyName, companyWebsite, companyAbout, companyLogo }: JobDraft) =>
  !companyName && !companyWebsite && !companyAbout && !companyLogo

/** Fills in the company of the user's last job, once for each new one, and never over what was typed. */
export const fillCompany = (): AppThunk<Outcome<CompanyRecord>> => async (dispatch, getState) => {
  const outcome = await getCompanyDetails()
  const draft = getState().jobForm
  if (outcome.ok && outcome.data && !draft.hasCompany)
    dispatch(fillJob({ hasCompany: true, ...(isUntouched(draft) && companyOf(outcome.data)) }))
  return outcome
}
