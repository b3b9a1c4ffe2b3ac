import type { Outcome } from '@/core/api/answer'
import { client } from '@/core/api/client'
import { getJobDetails } from '../requests'
import type { JobDetailRecord } from '../types'

/** A job to edit. Another's is answered like a refusal. */
export async function getOwnJob(job_id: string): Promise<Outcome<JobDetailRecord>> {
  const outcome = await getJobDetails({ job_id })
  const isOwn = outcome.data?.create_by === client.currentUser()?.user_id
  return isOwn
    ? outcome
    : { ...outcome, ok: false, data: null, message: outcome.message || 'This job can’t be edited.' }
}
