import { scheduleFromRecord } from '@/toolkit/rules/schedule'
import { emptyJob } from '../jobFormSlice'
import { tagsOf, written } from '../readJob'
import type { CompanyRecord, JobDetailRecord, JobDraft } from '../types'

const logoOf = (address: string | null) => (written(address) ? { uri: written(address), video: false } : null)

/** The company details that a new job begins with. */
export const companyOf = (company: CompanyRecord) => ({
  companyName: written(company.company_name),
  companyWebsite: written(company.company_website),
  companyAbout: written(company.company_about),
  companyLogo: logoOf(company.company_logo),
})

/** A stored job as the form edits it. Saved unchanged, it stays as it is. */
export function draftOf(job: JobDetailRecord): JobDraft {
  const fixAmount = written(job.amount)
  const minRange = written(job.range_min)
  const maxRange = written(job.range_max)
  const hasRange = minRange !== '' || maxRange !== ''
  const hasPay = hasRange || fixAmount !== ''
  return {
    ...emptyJob,
    ...companyOf(job),
    otherJobDetail: job,
    jobTitle: written(job.title),
    jobCategory: job.category_id,
    jobCategoryName: job.category_name,
    shiftType: job.shift_type_id,
    workType: job.worktype_id,
    employmentType: job.employment_type_id,
    jobZipCode: written(job.job_location),
    city: written(job.city_name),
    state: written(job.state_name),
    cityId: written(job.city_id),
    stateId: written(job.state_id),
    jobDescription: written(job.description),
    tagArray: tagsOf(job.tag),
    website: written(job.website),
    phoneNumber: written(job.phone),
    email: written(job.email),
    hasCompany: true,
    isDisplayPublicProfile: String(job.display_about_public) === '1',
    pay: hasRange ? 'Pay Range' : 'Fixed amount',
    fixAmount,
    minRange,
    maxRange,
    // Older jobs name no rate for what was paid by the hour.
    rateType: hasPay ? (written(job.rate) && job.rate_id ? job.rate_id : '1') : '',
    schedule: scheduleFromRecord(job),
  }
}
