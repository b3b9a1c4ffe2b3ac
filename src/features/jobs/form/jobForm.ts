import { processHtml } from '@/toolkit/rules/processHtml'
import { scheduleFields } from '@/toolkit/rules/schedule'
import { filePart } from '@/toolkit/upload/filePart'
import type { JobDraft, JobForm } from '../types'

/** An amount that ends in its dot was going to have decimals. */
const amount = (typed: string) => typed.replace(/\.$/, '')

/** The draft as a save sends it. A payment is added to it. */
export const jobForm = (draft: JobDraft, is_subscription: string): JobForm => ({
  title: draft.jobTitle,
  description: draft.jobDescription && processHtml(draft.jobDescription),
  category: draft.jobCategory,
  worktype: draft.workType,
  job_location: draft.jobZipCode,
  employment_type: draft.employmentType,
  shift_type: draft.shiftType,
  amount: amount(draft.fixAmount),
  range_min: amount(draft.minRange),
  range_max: amount(draft.maxRange),
  rate: draft.rateType,
  company_name: draft.companyName,
  phone: draft.phoneNumber,
  email: draft.email,
  website: draft.website,
  city_id: draft.cityId,
  state_id: draft.stateId,
  tag: draft.tagArray.length ? JSON.stringify(draft.tagArray) : '',
  company_website: draft.companyWebsite,
  company_about: draft.companyAbout,
  // Also the saved one goes out as a file: a job that names none has none.
  company_logo: draft.companyLogo ? filePart(draft.companyLogo) : '',
  display_about_public: draft.isDisplayPublicProfile ? '1' : '',
  ...scheduleFields(draft.schedule),
  is_subscription,
})
