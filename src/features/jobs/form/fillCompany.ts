import type { AppThunk } from '@/core/store/state'
import { fillJob } from '../jobFormSlice'
import { getCompanyDetails } from '../requests'
import type { JobDraft } from '../types'
import { companyOf } from './draftOf'

const isUntouched = ({ companyName, companyWebsite, companyAbout, companyLogo }: JobDraft) =>
  !companyName && !companyWebsite && !companyAbout && !companyLogo

/** Fills in the company of the user's last job, once for each new one, and never over what was typed. */
export const fillCompany = (): AppThunk => async (dispatch, getState) => {
  if (getState().jobForm.hasCompany) return
  const { ok, data } = await getCompanyDetails()
  const draft = getState().jobForm
  if (!ok || !data || draft.hasCompany) return
  dispatch(fillJob({ hasCompany: true, ...(isUntouched(draft) && companyOf(data)) }))
}
