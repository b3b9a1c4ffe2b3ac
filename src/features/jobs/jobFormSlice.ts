import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { noSchedule, type Schedule } from '@/toolkit/rules/schedule'
import type { JobDetailRecord } from './types'

/** How a job's pay is told. */
export type PayMode = 'Fixed amount' | 'Pay Range'

/** The job that is being written or edited. Choices are codes of `rules/options.ts`; what isn't chosen is "". */
export interface JobDraft {
  /** The job as it was loaded for editing. Null for a new one. */
  otherJobDetail: JobDetailRecord | null

  jobTitle: string
  jobCategory: string
  jobCategoryName: string
  shiftType: string
  workType: string
  employmentType: string
  jobZipCode: string
  /** Those of the zip code, once it has been found. */
  city: string
  state: string
  cityId: string
  stateId: string
  /** HTML of the editor. */
  jobDescription: string
  tagArray: string[]

  website: string
  phoneNumber: string
  email: string

  /** The saved company details have been filled in. That happens once, and never over what was typed. */
  hasCompany: boolean
  companyName: string
  companyWebsite: string
  companyAbout: string
  /** A file on the device, or the address of the saved one. */
  companyLogo: string
  isDisplayPublicProfile: boolean

  pay: PayMode
  fixAmount: string
  minRange: string
  maxRange: string
  rateType: string

  schedule: Schedule
  /** Empty until the first try to save it. */
  attempt_id: string
}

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
  companyLogo: '',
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
