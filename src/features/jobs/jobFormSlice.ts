import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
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
  attempt_id: '',
}

const jobForm = createSlice({
  name: 'jobForm',
  initialState: emptyJob,
  reducers: {
    changeJob: (draft, { payload }: PayloadAction<Partial<JobDraft>>) => void Object.assign(draft, payload),
    resetData: () => emptyJob,
  },
})

declare module '@/core/store/state' {
  interface AppState {
    jobForm: JobDraft
  }
}

export const jobFormReducer = jobForm.reducer
export const { changeJob, resetData } = jobForm.actions
