import type { Feature } from '../../feature'
import { demoJobAds } from './demo/demoJobAds'
import { demoJobs } from './demo/demoJobs'
import { jobEndpoints } from './jobLists'
import { saveEndpoints } from './saveJob'
import { jobTables } from './tables'

export const jobs: Feature = {
  tables: jobTables,
  seeds: [demoJobs, demoJobAds],
  endpoints: [...jobEndpoints, ...saveEndpoints],
}
