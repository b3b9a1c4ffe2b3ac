/*
 * Describes a job's row in the database and turns it into what the app gets. jobRow makes the
 * short form for lists, and jobRecord builds the full page on top of it, so a change to the first
 * shows in both. Both take the viewer's id: the bookmark is the viewer's, and the review state and
 * the payment are added for the poster alone. A guest has no id and gets neither of these two.
 */
import {
  employmentTypeArray,
  labelOf,
  rateTypeArray,
  shiftTypeArray,
  workTypeArray,
} from '@/features/jobs/rules/options'
import type { JobDetailRecord, JobRecord } from '@/features/jobs/types'
import { pickShape, type Values } from '../../api/field'
import { uploadAddress } from '../../http/files'
import { shareLink } from '../../http/shareLink'
import { findZip } from '../../maps/zipcodes'
import type { Database } from '../../storage/database'
import { placeIds } from '../accounts/locations'
import { isSaved } from '../content/saved'
import { scheduleOf, type StoredSchedule } from '../content/schedule'
import { findJobCategory } from './categories'
import { plainShape } from './jobShape'

/** A job as its row holds it. */
export interface StoredJob extends StoredSchedule, Values<typeof plainShape> {
  job_id: string
  user_id: string
  category_id: string
  company_logo: string
  /**
   * 0 or 1 here; the app gets it as '0' or '1'.
   */
  display_about_public: number
  /** JSON text: a list of texts. */
  tag: string
  zipcode: string
  /**
   * '0' waits for review, '1' is approved and '2' is refused.
   */
  admin_status: string
  /**
   * When empty, paidDetails is left out, even for the poster.
   */
  paid_id: string
  created_at: string
}

/** A job as lists have it. */
export function jobRow(db: Database, job: StoredJob, viewerId?: string): JobRecord {
  // A job without a place, or with a zip code that isn't found, gets an empty town and state.
  const zip = findZip(job.zipcode)
  return {
    id: job.job_id,
    title: job.title,
    company_name: job.company_name,
    company_logo: uploadAddress(job.company_logo),
    tag: JSON.parse(job.tag) as string[],
    create_at: job.created_at,
    city_name: zip?.city ?? '',
    state_name: zip?.state ?? '',
    bookmark: isSaved(db, { kind: 'job', id: job.job_id }, viewerId) ? '1' : '0',
    sharable_link: shareLink('job', job.job_id),
    is_schedule: scheduleOf(job).is_schedule,
    ...(viewerId === job.user_id && { admin_status: job.admin_status }),
  }
}

/** A job as its page has it. */
export function jobRecord(db: Database, job: StoredJob, viewerId?: string): JobDetailRecord {
  // The order of the spreads below matters. The plain fields bring codes, and the entries after
  // them replace these with labels: worktype '2' becomes 'Onsite', while worktype_id keeps the
  // '2'. The logo isn't among the plain fields, so the address from jobRow stays.
  const { id: job_id, ...row } = jobRow(db, job, viewerId)
  return {
    ...row,
    job_id,
    ...scheduleOf(job),
    ...placeIds(findZip(job.zipcode)),
    ...pickShape(plainShape, job),
    create_by: job.user_id,
    category_id: job.category_id,
    category_name: findJobCategory(job.category_id)?.category_name ?? '',
    worktype_id: job.worktype,
    worktype: labelOf(workTypeArray, job.worktype),
    employment_type_id: job.employment_type,
    employment_type: labelOf(employmentTypeArray, job.employment_type),
    shift_type_id: job.shift_type,
    shift_type: labelOf(shiftTypeArray, job.shift_type),
    rate_id: job.rate,
    rate: labelOf(rateTypeArray, job.rate),
    display_about_public: job.display_about_public ? '1' : '0',
    job_location: job.zipcode,
    ...(viewerId === job.user_id && job.paid_id !== '' && { paidDetails: { id: job.paid_id } }),
  }
}
