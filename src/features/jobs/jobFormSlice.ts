import { draftHook } from '@/core/store/draftHook'
import { formSlice } from '@/core/store/formSlice'
import { noSchedule } from '@/toolkit/rules/schedule'
import type { JobDraft } from './types'

export const emptyJob: JobDraft = {
  otherJobDetail: null,
  jobTitle: '',
  jobCategory: '',
  jobCategoryName: '',
  shiftType: '',
  workType: '',
  employmentType: '',
  jobZipCode: '',
  city: '',
  state: '',
  cityId: '',
  stateId: '',
  jobDescription: '',
  tagArray: [],
  website: '',
  phoneNumber: '',
  email: '',
  hasCompany: false,
  companyName: '',
  companyWebsite: '',
  companyAbout: '',
  companyLogo: null,
  isDisplayPublicProfile: false,
  pay: 'Fixed amount',
  fixAmount: '',
  minRange: '',
  maxRange: '',
  rateType: '',
  schedule: noSchedule,
}

declare module '@/core/store/state' {
  interface AppState {
    jobForm: JobDraft
  }
}

export const { reducer: jobFormReducer, change: changeJob, fill: fillJob } = formSlice('jobForm', emptyJob)
export const useJobDraft = draftHook((state) => state.jobForm, changeJob)
