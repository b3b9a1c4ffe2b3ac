import { readReview } from '@/features/content/rules/reviewState'
import { addressText } from '@/toolkit/rules/addressText'
import { parseJSONList } from '@/toolkit/rules/json'
import { givenText, isOn } from '@/toolkit/rules/presence'
import { plainText } from '@/toolkit/rules/richText'
import type { Job, JobDetailRecord, JobDetails, JobRecord } from './types'

/** Keywords come as a list, or as its JSON text. */
export const tagsOf = (tag: unknown) => parseJSONList<string>(tag)

/** A job as the server sends it, in a list or alone, as a plain record. */
export const readJob = (record: Partial<JobRecord>): Job => ({
  id: String(record.job_id || record.id),
  title: givenText(record.title),
  company: givenText(record.company_name),
  logo: givenText(record.company_logo),
  tags: tagsOf(record.tag),
  postedAt: givenText(record.create_at),
  place: record.city_name ? addressText([record.city_name, record.state_name]) : '',
  link: givenText(record.sharable_link),
  saved: record.bookmark !== '0',
  isScheduled: isOn(record.is_schedule),
  review: readReview(record.admin_status),
})

/** The same for the whole record, which a job's page gets. */
export const readJobDetails = (record: Partial<JobDetailRecord>): JobDetails => ({
  ...readJob(record),
  poster: givenText(record.create_by),
  workType: givenText(record.worktype),
  amount: Math.trunc(Number(record.amount)) ? givenText(record.amount) : '',
  rate: givenText(record.rate),
  companyAbout: givenText(record.company_about),
  companyWebsite: givenText(record.company_website),
  // A form that was left empty still sends its tags.
  description: plainText(record.description ?? '') && givenText(record.description),
  website: givenText(record.website),
  phone: givenText(record.phone),
  email: givenText(record.email),
})
