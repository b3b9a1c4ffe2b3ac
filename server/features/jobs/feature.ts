/*
 * Gathers what jobs add to the server: tables, demo data, endpoints, a text for the poster's
 * profile and what to do when an account leaves.
 */
import type { Feature } from '../../feature'
import { demoJobAds } from './demo/demoJobAds'
import { demoJobs } from './demo/demoJobs'
import { jobEndpoints } from './jobLists'
import { jobsLeaving } from './leaving'
import { aboutFromJobs } from './listed'
import { saveEndpoints } from './saveJob'
import { jobTables } from './tables'

export const jobs: Feature = {
  tables: jobTables,
  seeds: [demoJobs, demoJobAds],
  endpoints: [...jobEndpoints, ...saveEndpoints],
  profile: (db, user_id) => ({ about_store: aboutFromJobs(db, user_id) }),
  leaving: jobsLeaving,
}
