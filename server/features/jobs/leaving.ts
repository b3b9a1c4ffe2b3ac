/*
 * Reads the logo names from the leaving person's job rows and removes those uploads before
 * deleteItemsOf is called for the same jobs.
 */
import { removeUpload } from '../../api/uploads'
import type { Leaving } from '../../leaving'
import { deleteItemsOf } from '../content/deleteItem'

export const jobsLeaving: Leaving = {
  erases: ['job.user_id', 'job_bookmark.user_id'],
  leave(resources, { user_id }) {
    const logos = resources.db.all<{ name: string }>('SELECT company_logo AS name FROM job WHERE user_id = ?', user_id)
    for (const { name } of logos) removeUpload(resources, name)
    deleteItemsOf(resources, 'job', user_id)
  },
}
