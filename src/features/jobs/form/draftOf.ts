import { givenText } from '@/toolkit/rules/presence'
import { scheduleFromRecord } from '@/toolkit/rules/schedule'
import { tagsOf } from '../readJob'
import type { CompanyRecord, JobDetailRecord, JobDraft } from '../types'

const logoOf = (address: string | null) => (givenText(address) ? { uri: givenText(address), video: false } : null)

/** The company details that a new job begins with. */
export const companyOf = (company: CompanyRecord) => ({
  companyName: givenText(company.company_name),
  companyWebsite: givenText(company.company_website),
  companyAbout: givenText(company.company_about),
  companyLogo: logoOf(company.company_logo),
})

/** A stored job as the form edits it. Saved unchanged, it stays as it is. */
export function draftOf(job: JobDetailRecord): JobDraft {
  const fixAmount = givenText(job.amount)
  const minRange = givenText(job.range_min)
  const maxRange = givenText(job.range_max)
  const hasRange = minRange !== '' || maxRange !== ''
  const hasPay = hasRange || fixAmount !== ''
  return {
    ...companyOf(job),
    otherJobDetail: job,
    jobTitle: givenText(job.title),
    jobCategory: givenText(job.category_id),
    jobCategoryName: givenText(job.category_name),
    shiftType: givenText(job.shift_type_id),
    workType: givenText(job.worktype_id),
    employmentType: givenText(job.employment_type_id),
    jobZipCode: givenText(job.job_location),
    city: givenText(job.city_name),
    state: givenText(job.state_name),
    cityId: givenText(job.city_id),
    stateId: givenText(job.state_id),
    jobDescription: givenText(job.description),
    tagArray: tagsOf(job.tag),
    website: givenText(job.website),
    phoneNumber: givenText(job.phone),
    email: givenText(job.email),
    hasCompany: true,
    isDisplayPublicProfile: String(job.display_about_public) === '1',
    pay: hasRange ? 'Pay Range' : 'Fixed amount',
    fixAmount,
    minRange,
    maxRange,
    // Older jobs name no rate for what was paid by the hour.
    rateType: hasPay ? (givenText(job.rate) && givenText(job.rate_id)) || '1' : '',
    schedule: scheduleFromRecord(job),
  }
}
