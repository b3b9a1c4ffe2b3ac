import { jobsApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

const bookmark = post(jobsApi.JOB_LIST_BOOKMARK)

export const setJobSaved = (job_id: string, saved: boolean) => bookmark({ job_id, status: saved ? '1' : '0' })
