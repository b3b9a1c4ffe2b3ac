import { later, type Feature, type ParamsOf } from '@/navigation/registry'
import { jobFormReducer } from './jobFormSlice'
import { startJob } from './startJob'

const routes = later(
  'Jobs',
  'JobListScreen',
  'JobListSearchScreen',
  'JobDetailScreen',
  'JobPostForm',
  'CompanyDetails',
  'PayInformtion',
  'FindJob',
  'JobCategory',
  'MyJobList',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {
    JobDetailScreen: { job_id: string }
  }
}

export const jobs = {
  routes,
  ids: { JobDetailScreen: 'job_id' },
  slices: { jobForm: jobFormReducer },
  slots: { startNew: { job: startJob } },
} satisfies Feature
