import { allOf } from '../../storage/conditions'
import type { Database } from '../../storage/database'
import { isPublished, visibleTo } from '../content/canSee'

/** What a list may show: a job that still waits is told to its poster alone, in their own list and on its page. */
export const listed = (viewerId?: string) => allOf(visibleTo('job', viewerId), isPublished('job'))

export const newest = 'created_at DESC, job_id'

/** What the person's latest job tells of them publicly: it stands in their profile until they have written about themselves. */
export function aboutFromJobs(db: Database, user_id: string) {
  const [isListed, ...values] = listed()
  const job = db.get<{ company_about: string }>(
    `SELECT company_about FROM job WHERE user_id = ? AND display_about_public AND company_about <> '' AND ${isListed}
     ORDER BY ${newest} LIMIT 1`,
    user_id,
    ...values,
  )
  return job?.company_about ?? ''
}
