import { rowsOf } from '@/core/api/answer'
import { jobsApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { editing } from '@/features/content/editing'

const bookmark = post(jobsApi.JOB_LIST_BOOKMARK, { repeats: true })

export const setJobSaved = (job_id: string, saved: boolean) => bookmark({ job_id, status: saved ? '1' : '0' })

export const getJobs = post(jobsApi.JOB_LIST)

/** Those of somebody's store page. */
export const sellerJobList = post(jobsApi.SELLER_JOB_LIST)

export const getSavedJobs = post(jobsApi.SAVED_JOB_LIST)

/** For its edit, which shows a refusal itself. */
export const getJobDetails = post(jobsApi.JOB_DETAILS, { quiet: true })

export const getOwnJobs = post(jobsApi.USER_JOB_LIST)

export const getJobCategories = post(jobsApi.JOB_CATEGORY, { read: rowsOf })

/** Saves typing only, so nobody is told that it is missing. */
export const getCompanyDetails = post(jobsApi.COMAPNY_DETAILS, { background: true })

const defaultMessage = 'Some error occurred. Please try again'

export const addJob = post(jobsApi.JOB_ADD, { once: true, defaultMessage, uncertain: true })

export const editJob = editing('job_id', post(jobsApi.JOB_EDIT, { once: true, defaultMessage, uncertain: true }))
