import { detailRecords } from '@/core/store/detailRecords'
import { jobs } from './jobs'
import { readJobDetails } from './readJob'
import { getJobDetails } from './requests'

export const jobDetails = detailRecords(jobs, async (job_id) => {
  const outcome = await getJobDetails({ job_id })
  return { ...outcome, data: outcome.data && readJobDetails(outcome.data) }
})
