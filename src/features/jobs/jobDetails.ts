import { readOutcome } from '@/core/api/answer'
import { detailRecords } from '@/core/store/detailRecords'
import { jobs } from './jobs'
import { readJobDetails } from './readJob'
import { getJobDetails } from './requests'

export const jobDetails = detailRecords(jobs, async (job_id) =>
  readOutcome(await getJobDetails({ job_id }), readJobDetails),
)
