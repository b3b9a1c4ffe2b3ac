import { jobsApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { detailRecords } from '@/core/store/detailRecords'
import { jobKind } from './jobKind'
import { readJobDetails } from './readJob'

const getDetails = post(jobsApi.JOB_DETAILS, { read: readJobDetails })

export const jobDetails = detailRecords(jobKind, (job_id) => getDetails({ job_id }))
