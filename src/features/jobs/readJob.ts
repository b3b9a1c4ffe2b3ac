import { parseJSONList } from '@/toolkit/rules/json'
import type { Job, JobDetailRecord, JobDetails, JobRecord } from './types'

/** The server says "null" where nothing was ever written. */
export const written = (text: string | null | undefined) => (!text || text === 'null' ? '' : String(text))

/** Keywords come as a list, or as its JSON text. */
export const tagsOf = (tag: unknown) => parseJSONList<string>(tag)

/** A job as the server sends it, in a list or alone, as a plain record. */
export const readJob = (record: Partial<JobRecord>): Job => ({
  id: String(record.job_id || record.id),
  title: written(record.title),
  company: written(record.company_name),
  logo: written(record.company_logo),
  tags: tagsOf(record.tag),
  postedAt: written(record.create_at),
  place: record.city_name ? `${record.city_name},${written(record.state_name)}` : '',
  link: written(record.sharable_link),
  saved: record.bookmark !== '0',
  isScheduled: record.is_schedule === '1',
  status: written(record.admin_status),
})

/** The same for the whole record, which a job's page gets. */
export const readJobDetails = (record: Partial<JobDetailRecord>): JobDetails => ({
  ...readJob(record),
  poster: written(record.create_by),
  workType: written(record.worktype),
  amount: Math.trunc(Number(record.amount)) ? written(record.amount) : '',
  rate: written(record.rate),
  companyAbout: written(record.company_about),
  companyWebsite: written(record.company_website),
  description: written(record.description),
  website: written(record.website),
  phone: written(record.phone),
  email: written(record.email),
})
