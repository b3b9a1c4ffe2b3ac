/*
 * Answers the questions about jobs: the searchable list, a store's jobs, one job's page, the
 * user's own and saved jobs, and the company details for the next form. The public lists and the
 * saved ones pass through `listed`, which holds back what the viewer may not see; the user's own
 * list leaves it out and so shows waiting and refused jobs too. Rows become answers through jobRow
 * or jobRecord, which need the viewer's id for the bookmark and for what is told to the poster
 * alone.
 */
import { boostIsEnable, jobsApi } from '@/core/api/endpoints'
import { narrowedFields } from '@/features/jobs/rules/filters'
import { workPlace } from '@/features/jobs/rules/options'
import type { CompanyRecord } from '@/features/jobs/types'
import { answer } from '../../api/answers'
import { anyone, signedIn } from '../../api/endpoints'
import { decimal, flag, id, json, list, page, text, unread } from '../../api/fields'
import { uploadAddress } from '../../http/files'
import { zipsWithin } from '../../maps/zipsWithin'
import { allOf, type Condition } from '../../storage/conditions'
import { holdsWords } from '../../storage/searchWords'
import { boostedFirst } from '../boost/boostedFirst'
import { freeBoost } from '../boost/boosts'
import { savedBy, setSaved } from '../content/saved'
import { placementsFor } from '../marketplace/ads'
import { attemptOf } from '../payments/paying'
import { jobCategories } from './categories'
import { jobRecord, jobRow, type StoredJob } from './jobRecord'
import { visibleJob } from './jobs'
import { listed, newest } from './listed'

const pageSize = 20

/** Remote jobs, and those without a place, are near to everybody. */
function isNear(zipcode: string, radius: number): Condition[] {
  // A radius of 0, which is also the default, or a zip code that gives no list of zips adds no
  // condition, so the search covers every place. Otherwise the zips travel as one JSON value,
  // however many there are.
  const zips = radius > 0 ? zipsWithin(zipcode, radius) : undefined
  return zips
    ? [
        [
          `(worktype = '${workPlace.remote}' OR zipcode = '' OR zipcode IN (SELECT value FROM json_each(?)))`,
          JSON.stringify(zips),
        ],
      ]
    : []
}

/** Choices of one group are alternatives, and the groups narrow each other. */
const isAsked = (codes: readonly string[]) =>
  narrowedFields(codes).map(({ field, values }): Condition => [
    `job.${field} IN (${values.map(() => '?').join(', ')})`,
    ...values,
  ])

const noCompany: CompanyRecord = { company_name: '', company_website: '', company_about: '', company_logo: '' }

export const jobEndpoints = [
  signedIn(jobsApi.JOB_CATEGORY, {}, () => Object.values(jobCategories)),

  signedIn(
    jobsApi.JOB_LIST,
    {
      filters: json(list(text(10), 50)).or([]),
      keyword: text(200).or(''),
      page,
      zipcode: text(10).or(''),
      radius: decimal(0, 25_000).or(0),
    },
    ({ db, fields: { filters, keyword, page, zipcode, radius }, user: { user_id } }) => {
      // Each condition brings its own values along, so placeholders and values stay in step
      // whichever of them are present.
      const where = allOf(...isNear(zipcode, radius), ...isAsked(filters), ...holdsWords(keyword), listed(user_id))
      // Pages count from 1: page 1 skips nothing, page 3 skips 40 rows.
      const offset = (page - 1) * pageSize
      const found = boostedFirst<StoredJob>(db, 'job', { where, order: newest, limit: pageSize, offset })
      return answer(
        found.map((job) => jobRow(db, job, user_id)),
        placementsFor(db, 'jobs', page, found.length),
      )
    },
  ),

  /** Store pages are open to guests. */
  anyone(jobsApi.SELLER_JOB_LIST, { seller_id: id }, ({ db, fields, user }) => {
    // A condition is SQL followed by its values. The seller's id belongs to the first placeholder,
    // so it has to come before them.
    const [isListed, ...values] = listed(user?.user_id)
    return db
      .all<StoredJob>(
        `SELECT * FROM job WHERE user_id = ? AND ${isListed} ORDER BY ${newest}`,
        fields.seller_id,
        ...values,
      )
      .map((job) => jobRow(db, job, user?.user_id))
  }),

  signedIn(jobsApi.JOB_DETAILS, { job_id: id }, ({ db, fields, user: { user_id } }) =>
    jobRecord(db, visibleJob(db, fields.job_id, user_id), user_id),
  ),

  signedIn(jobsApi.USER_JOB_LIST, {}, ({ db, user: { user_id } }) =>
    db.all<StoredJob>(`SELECT * FROM job WHERE user_id = ? ORDER BY ${newest}`, user_id).map((job) => ({
      ...jobRow(db, job, user_id),
      attempt_id: attemptOf(db, user_id, job.job_id, jobsApi.JOB_ADD),
    })),
  ),

  /** The last saved comes first. */
  signedIn(jobsApi.SAVED_JOB_LIST, {}, ({ db, user: { user_id } }) =>
    savedBy<StoredJob>(db, 'job', user_id, listed(user_id)).map((job) => jobRow(db, job, user_id)),
  ),

  signedIn(jobsApi.JOB_LIST_BOOKMARK, { job_id: id, status: flag }, ({ db, fields, user: { user_id } }) => {
    // Called for its refusal alone: a hidden job can't be saved. Removing a bookmark skips the
    // check, so it still works once the job is hidden from the user.
    if (fields.status) visibleJob(db, fields.job_id, user_id)
    setSaved(db, { kind: 'job', id: fields.job_id }, user_id, fields.status)
  }),

  signedIn(jobsApi.COMAPNY_DETAILS, {}, ({ db, user }) => {
    // The company of the job saved last, whatever its state. Ids are texts, so among equal times
    // the longer one counts as newer: '10000' comes before '9999', which a plain comparison of
    // texts would turn round.
    const company = db.get<CompanyRecord>(
      `SELECT company_name, company_website, company_about, company_logo FROM job
       WHERE user_id = ? ORDER BY saved_at DESC, length(job_id) DESC, job_id DESC LIMIT 1`,
      user.user_id,
    )
    return company ? { ...company, company_logo: uploadAddress(company.company_logo) } : noCompany
  }),

  freeBoost(boostIsEnable.JOB_BOOST, 'job', { job_id: id, ...unread('is_subscription') }, ({ job_id }) => job_id),
]
