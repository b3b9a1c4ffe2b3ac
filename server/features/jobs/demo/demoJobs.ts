/*
 * Fills the job table with demo jobs. The texts come from jobTexts, and plantJob joins each of
 * them with its poster's account, company and fee to make one complete row. The seed first plants
 * the ordinary jobs with counted ids, then Theo's special ones with fixed ids, and last the
 * bookmarks, which look up jobs that must already be there. Cards and communities come before it,
 * because the jobs carry fees and one of them is shared with a community.
 */
import { employmentTypeArray, rateTypeArray, shiftTypeArray, workTypeArray } from '@/features/jobs/rules/options'
import { toLocalFromUtc } from '@/toolkit/rules/dates'
import { processHtml } from '@/toolkit/rules/processHtml'
import type { Database } from '../../../storage/database'
import type { Seed } from '../../../storage/seed'
import { ago, day, fromNow } from '../../../time'
import { emailOf, people, type Neighbour } from '../../accounts/demoPeople'
import { payDemoFee } from '../../boost/demoCategoryFee'
import { communities, demoCommunities } from '../../communities/demoCommunities'
import { reviewStates } from '../../content/kinds'
import { setSaved } from '../../content/saved'
import { scheduleFrom } from '../../content/schedule'
import { demoCards } from '../../payments/demoCards'
import { setShares } from '../../sharing/shares'
import { jobCategories } from '../categories'
import { columnsOf, type UnpackedJob } from '../jobs'
import { companies } from './companies'
import { jobsByPoster, theosJobs, type DemoJob } from './jobTexts'

/**
 * Labels are compared letter by letter, and one that no option has gives an empty code instead of
 * an error. The default lets a job without pay pass its missing rate.
 */
const codeOf = (options: readonly { label: string; value: string }[], label = '') =>
  options.find((option) => option.label === label)?.value ?? ''

/** The changes say which job it is, how old, and what sets it apart from a plain approved one. */
function plantJob(
  db: Database,
  poster: Neighbour,
  job: DemoJob,
  changes: Pick<UnpackedJob, 'job_id' | 'created_at'> & Partial<UnpackedJob>,
) {
  const { user_id, zipcode } = people[poster]
  const company = companies[poster]
  const site = company?.site ? `https://${company.site}.example` : ''
  const [work, employment, shift] = job.kind
  // Without pay all three amounts stay empty. One number fills the fixed amount, so 19.5 becomes
  // '19.50'; two fill the range instead, so 22 and 27 become '22.00' and '27.00' and the amount is
  // ''.
  const [rate, amount, most] = job.pay ?? []
  // The changes are spread last, so that an admin_status among them replaces the approved one. The
  // fee is made while this object is built, hence the caller has to know the job's id beforehand.
  const planted = {
    user_id,
    title: job.title,
    description: job.about ? processHtml(job.about) : '',
    category_id: jobCategories[job.category].category_id,
    worktype: codeOf(workTypeArray, work),
    employment_type: codeOf(employmentTypeArray, employment),
    shift_type: codeOf(shiftTypeArray, shift),
    rate: codeOf(rateTypeArray, rate),
    amount: most ? '' : (amount?.toFixed(2) ?? ''),
    range_min: most && amount ? amount.toFixed(2) : '',
    range_max: most?.toFixed(2) ?? '',
    company_name: company?.name ?? '',
    company_website: site,
    company_about: company?.about ?? '',
    company_logo: company?.logo ?? '',
    display_about_public: Number(!!job.tellsProfile),
    website: job.apply.includes('web') ? `${site}/jobs` : '',
    phone: job.apply.includes('phone') ? `9735550${user_id}` : '',
    email: job.apply.includes('mail') ? emailOf(poster) : '',
    tag: job.tags ?? [],
    zipcode,
    admin_status: reviewStates.approved,
    paid_id: payDemoFee(db, jobCategories[job.category], {
      user_id,
      name: job.title,
      type: 'job',
      paid_for: changes.job_id,
      created_at: changes.created_at,
    }),
    ...changes,
  }
  // The row's saved_at decides which job's company is offered to the poster again, so it follows
  // the job's age.
  db.insert('job', { ...columnsOf(planted), saved_at: changes.created_at })
}

/**
 * Counting starts here, and Theo's special jobs begin at 60901, so the ordinary ones have to stay
 * below that.
 */
const firstId = 60_000

export const demoJobs: Seed = {
  name: 'jobs',
  after: [demoCards, demoCommunities],
  plant(db) {
    let next = firstId
    Object.entries(jobsByPoster).forEach(([poster, jobs], turn) =>
      // The posters take turns, so that no list shows all of one and then all of the next.
      jobs.forEach((job, place) => {
        // A poster's next job is eight days older, and the next poster's is 0.45 days older. With
        // 18 posters the last one's first job is 7.75 days old, still newer than the 8.1 days of
        // the first one's second job.
        const created_at = ago((place * 8 + turn * 0.45 + 0.1) * day)
        plantJob(db, poster as Neighbour, job, { job_id: String(next++), created_at })
      }),
    )

    const { pending, rejected, scheduled, forMakers } = theosJobs
    // Renamed, since the jobs and the review states both have a pending and a rejected.
    const { pending: waits, rejected: refused } = reviewStates
    plantJob(db, 'theo', pending, { job_id: pending.id, created_at: ago(day), admin_status: waits })
    plantJob(db, 'theo', rejected, { job_id: rejected.id, created_at: ago(9 * day), admin_status: refused })
    plantJob(db, 'theo', forMakers, { job_id: forMakers.id, created_at: ago(4 * day) })
    // The job itself is approved; this share is what keeps it from people outside the community.
    setShares(db, { kind: 'job', id: forMakers.id }, [communities.makers.id], true)

    const timezone = 'America/New_York'
    // The day is the one in New York, because the time beside it is meant in that zone too. At
    // 02:00 UTC on the 8th it is still the 7th there.
    const schedule_date = toLocalFromUtc(fromNow(7 * day), 'YYYY-MM-DD', timezone)
    const time = { is_schedule: true, schedule_date, schedule_time: '09:00', timezone }
    // The creation time comes out of scheduleFrom here, together with the schedule's own columns.
    plantJob(db, 'theo', scheduled, { job_id: scheduled.id, ...scheduleFrom(time, ago(day)) })

    // The order counts: saved jobs are listed with the last saved first, so the barista ends up
    // above the assistant.
    for (const title of ['Studio assistant', 'Weekend barista']) {
      // The counted ids shift when a job is added further up, hence the search by title. A title
      // that is gone is passed over silently.
      const job = db.get<{ job_id: string }>('SELECT job_id FROM job WHERE title = ?', title)
      if (job) setSaved(db, { kind: 'job', id: job.job_id }, people.amara.user_id, true)
    }
  },
}
