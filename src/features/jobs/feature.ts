import { later, type Feature, type ParamsOf } from '@/navigation/registry'
import { jobFormReducer } from './jobFormSlice'
import { startJob } from './startJob'

const routes = later('Jobs', 'JobPostForm', 'CompanyDetails', 'PayInformtion', 'FindJob', 'JobCategory', 'MyJobList')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {
    JobListScreen: undefined
    JobListSearchScreen: { searchData: string } | undefined
    JobDetailScreen: { job_id: string }
  }
}

export const jobs = {
  routes: {
    ...routes,
    JobListScreen: () => import('./list/JobListScreen'),
    JobListSearchScreen: () => import('./list/JobListSearchScreen'),
    JobDetailScreen: () => import('./page/JobDetailScreen'),
  },
  ids: { JobDetailScreen: 'job_id' },
  slices: { jobForm: jobFormReducer },
  slots: { startNew: { job: startJob } },
} satisfies Feature
