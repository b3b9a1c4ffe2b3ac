import type { Database } from '../../storage/database'
import { searchText } from '../../storage/searchWords'
import { visibleRow } from '../content/canSee'
import { findJobCategory } from './categories'
import type { StoredJob } from './jobRecord'

/** A job with its keywords as a list. */
export type UnpackedJob = Omit<StoredJob, 'tag'> & { tag: readonly string[] }

/** What the row of a saved job holds, with what the lists search by. */
export function columnsOf<Job extends Pick<UnpackedJob, 'title' | 'company_name' | 'category_id' | 'tag'>>(job: Job) {
  const { title, company_name, category_id, tag } = job
  const category = findJobCategory(category_id)?.category_name ?? ''
  return { ...job, tag: JSON.stringify(tag), search_text: searchText(title, company_name, category, ...tag) }
}

/** A job, whoever may see it. */
export const findJob = (db: Database, job_id: string) => db.get<StoredJob>('SELECT * FROM job WHERE job_id = ?', job_id)

/** A job that this viewer may see. Refuses the request for any other. */
export const visibleJob = (db: Database, job_id: string, viewerId?: string) =>
  visibleRow<StoredJob>(db, 'job', job_id, viewerId)
