/*
 * Adds and edits jobs. Both ways run through jobFrom, which checks the form, exchanges the logo,
 * settles the category's fee and builds the row's columns. The caller then writes the row, reads
 * it back and answers with it as a record. An edit also passes the ownership check first and
 * reviewAgain after the update.
 */
import { jobsApi } from '@/core/api/endpoints'
import { jobRules } from '@/features/jobs/rules/jobRules'
import { answer } from '../../api/answers'
import { check } from '../../api/check'
import { pickShape } from '../../api/field'
import { id } from '../../api/fields'
import { exchangeUpload } from '../../api/uploads'
import { findZip } from '../../maps/zipcodes'
import { timestamp } from '../../storage/database'
import { payForCategory } from '../boost/payForCategory'
import { allowedSchedule } from '../content/allowedSchedule'
import { reviewAgain, reviewStates, storedKind } from '../content/kinds'
import { ownItem } from '../content/ownItem'
import { paying, type PayingContext } from '../payments/paying'
import { adding } from '../sharing/adding'
import { findJobCategory } from './categories'
import { jobRecord, type StoredJob } from './jobRecord'
import { columnsOf, findJob } from './jobs'
import { jobShape, plainShape } from './jobShape'

type Save = PayingContext<typeof jobShape>

/** All that a form sets of a job, once it has passed the form's own rules again and its fee is paid. */
function jobFrom(context: Save, job_id: string, before?: StoredJob) {
  const { fields } = context
  const category = findJobCategory(fields.category)
  // One filled end is enough to count as a range: with range_min '' and range_max '20' the pay is
  // checked as 'Pay Range', and amount must be ''. With both ends empty it is checked as 'Fixed
  // amount'.
  const hasRange = fields.range_min !== '' || fields.range_max !== ''
  check([
    ...jobRules({
      jobTitle: fields.title,
      jobCategory: category?.category_id ?? '',
      shiftType: fields.shift_type,
      workType: fields.worktype,
      employmentType: fields.employment_type,
      jobZipCode: fields.job_location,
      city: findZip(fields.job_location)?.city ?? '',
      website: fields.website,
      phoneNumber: fields.phone,
      email: fields.email,
      companyWebsite: fields.company_website,
      pay: hasRange ? 'Pay Range' : 'Fixed amount',
      fixAmount: fields.amount,
      minRange: fields.range_min,
      maxRange: fields.range_max,
      rateType: fields.rate,
    }),
    [!hasRange || fields.amount === '', 'Please enter a fixed amount or a pay range, not both.'],
  ])
  // Stays below the check, so that a refused form neither exchanges a logo nor pays a fee. The `!`
  // on category relies on jobRules refusing the '' that an unknown category was given above.
  return columnsOf({
    ...pickShape(plainShape, fields),
    category_id: fields.category,
    company_logo: exchangeUpload(context, before?.company_logo, fields.company_logo),
    display_about_public: Number(fields.display_about_public),
    tag: fields.tag,
    zipcode: fields.job_location,
    ...allowedSchedule(context, storedKind('job'), before),
    paid_id: payForCategory(context, category!, before?.paid_id, { name: fields.title, type: 'job', paid_for: job_id }),
    saved_at: timestamp(),
  })
}

function editJob(context: Save, job_id: string) {
  const { db, user } = context
  ownItem(context, 'job', job_id)
  // The stored row is read before the update overwrites it, because jobFrom takes the earlier
  // logo, schedule and paid_id from it.
  db.update('job', { job_id }, jobFrom(context, job_id, findJob(db, job_id)!))
  reviewAgain(db, 'job', job_id)
  return answer(jobRecord(db, findJob(db, job_id)!, user.user_id), { message: 'Job updated successfully.' })
}

export const saveEndpoints = [
  adding(jobsApi.JOB_ADD, 'job', jobShape, {
    add(context) {
      const { db, user } = context
      // Made before the row exists, since jobFrom hands it to payForCategory as what the payment
      // is for.
      const job_id = db.newId()
      // The id, poster and status follow the spread, so they win over anything of the same name in
      // it.
      db.insert('job', {
        ...jobFrom(context, job_id),
        job_id,
        user_id: user.user_id,
        admin_status: reviewStates.approved,
      })
      return answer(jobRecord(db, findJob(db, job_id)!, user.user_id), { message: 'Job added successfully.' })
    },
    idIn: ({ job_id }) => job_id,
    edit: editJob,
  }),

  paying(jobsApi.JOB_EDIT, { ...jobShape, job_id: id }, (context) => editJob(context, context.fields.job_id)),
]
