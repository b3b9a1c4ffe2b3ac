import type { jobsApi } from '@/core/api/endpoints'
import type { FilePart } from '@/core/api/types'
import type { FeeFields } from '@/features/boost/feeFields'
import type { ReviewState } from '@/features/content/rules/reviewState'
import type { PaidRecord } from '@/features/payments/types'
import type { Schedule, ScheduleFields } from '@/toolkit/rules/schedule'
import type { MediaItem } from '@/toolkit/upload/types'

/** What every list and page knows of a job. Made by `readJob`. */
export interface Job {
  id: string
  title: string
  company: string
  /** The address of a picture, or "". */
  logo: string
  /** Skills and other keywords. */
  tags: string[]
  /** UTC. */
  postedAt: string
  /** City and state, or "". */
  place: string
  link: string
  saved: boolean
  isScheduled: boolean
  /** Only told to the poster. */
  review: ReviewState | undefined
}

/** A job as its page shows it. Made by `readJobDetails`. */
export interface JobDetails extends Job {
  /** The user_id of whoever has posted it. */
  poster: string
  workType: string
  /** "" without a fixed pay worth a dollar at least. */
  amount: string
  /** How often that is paid. */
  rate: string
  companyAbout: string
  companyWebsite: string
  /** HTML. */
  description: string
  website: string
  phone: string
  email: string
}

/** A job as the server's lists have it. */
export interface JobRecord {
  /** The id, as lists spell it. */
  id: string
  /** The id, as all other answers spell it. */
  job_id?: string
  title: string
  company_name: string
  company_logo: string
  tag: string[]
  create_at: string
  city_name: string
  state_name: string
  bookmark: '0' | '1'
  sharable_link: string
  /** Only told to the poster, like the next. */
  is_schedule?: string
  admin_status?: string
}

/** What the poster's form sets, in requests and in the record alike. */
type CompanyTexts = Record<'company_name' | 'company_website' | 'company_about', string>

type PlainTexts = CompanyTexts &
  Record<'title' | 'description' | 'job_location' | 'amount' | 'range_min' | 'range_max', string> &
  Record<'website' | 'phone' | 'email' | 'display_about_public', string>

/** A job as the server sends it alone. The choices are labels here, and their codes stand beside them. */
export interface JobDetailRecord extends Omit<JobRecord, 'id'>, PlainTexts, ScheduleFields {
  job_id: string
  is_schedule: string
  /** A user_id. */
  create_by: string
  category_id: string
  category_name: string
  worktype_id: string
  worktype: string
  employment_type_id: string
  employment_type: string
  shift_type_id: string
  shift_type: string
  rate_id: string
  rate: string
  city_id: string
  state_id: string
  /** Told to the poster, if the category's fee was paid for it. */
  paidDetails?: { id: string }
}

export interface JobCategoryRecord {
  category_id: string
  category_name: string
  image: string
  /** "1" if posting a job in it costs `listing_price`. */
  paid_listing: string
  listing_price: string
}

/** The company of the user's last job. */
export type CompanyRecord = CompanyTexts & { company_logo: string }

/** A job as it is saved. The choices travel as their codes. */
export type JobForm = PlainTexts &
  ScheduleFields &
  Record<'category' | 'worktype' | 'employment_type' | 'shift_type' | 'rate', string> &
  Record<'city_id' | 'state_id' | 'is_subscription', string> & {
    /** JSON text: a list of texts, or "". */
    tag: string
    company_logo: FilePart | ''
  }

/** Not every save has the payment's fields. */
type SavedJob = JobForm & FeeFields

type JobQuery = {
  /** JSON text: the codes of `filterDataArray`. "" for all jobs. */
  filters: string
  keyword: string
  zipcode: string
  /** In miles. */
  radius: number
}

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
  companyLogo: MediaItem | null
  isDisplayPublicProfile: boolean

  pay: PayMode
  fixAmount: string
  minRange: string
  maxRange: string
  rateType: string

  schedule: Schedule
}

declare module '@/core/api/types' {
  interface Contracts {
    [jobsApi.JOB_CATEGORY]: { answer: JobCategoryRecord[] }
    [jobsApi.JOB_ADD]: { fields: SavedJob; answer: { job_id: string } }
    [jobsApi.JOB_EDIT]: { fields: SavedJob & { job_id: string }; answer: { job_id: string } }
    [jobsApi.JOB_LIST]: { fields: JobQuery & { page: number }; answer: JobRecord[] }
    [jobsApi.SELLER_JOB_LIST]: { fields: { seller_id: string }; answer: JobRecord[] }
    [jobsApi.COMAPNY_DETAILS]: { answer: CompanyRecord }
    [jobsApi.JOB_LIST_BOOKMARK]: { fields: { job_id: string; status: '0' | '1' } }
    [jobsApi.JOB_DETAILS]: { fields: { job_id: string }; answer: JobDetailRecord }
    [jobsApi.SAVED_JOB_LIST]: { answer: JobRecord[] }
    [jobsApi.USER_JOB_LIST]: { answer: (JobRecord & PaidRecord)[] }
  }
}
