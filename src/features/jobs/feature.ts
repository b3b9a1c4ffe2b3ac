import type { Feature } from '@/navigation/registry'
import { jobFormReducer } from './jobFormSlice'

declare module '@/navigation/routes' {
  interface RouteParams {
    JobListScreen: undefined
    JobListSearchScreen: { searchData: string } | undefined
    JobDetailScreen: { job_id: string }
    FindJob: { communityId?: string } | undefined
    /** With an id, it edits that job. */
    JobCategory: { job_id?: string } | undefined
    JobPostForm: undefined
    PayInformtion: undefined
    CompanyDetails: undefined
    MyJobList: undefined
  }
}

export const jobs = {
  routes: {
    JobListScreen: () => import('./list/JobListScreen'),
    JobListSearchScreen: () => import('./list/JobListSearchScreen'),
    JobDetailScreen: () => import('./page/JobDetailScreen'),
    FindJob: () => import('./form/FindJob'),
    JobCategory: () => import('./form/JobCategoryScreen'),
    JobPostForm: () => import('./form/JobPostForm'),
    PayInformtion: () => import('./form/JobPayInformationForm'),
    CompanyDetails: () => import('./form/JobCompanyDetailsForm'),
    MyJobList: () => import('./mine/MyJobList'),
  },
  ids: { JobDetailScreen: 'job_id', JobCategory: 'job_id' },
  slices: { jobForm: jobFormReducer },
  flows: [
    {
      drafts: ['jobForm'],
      begins: { FindJob: () => true, JobCategory: ({ job_id }) => job_id !== undefined },
      steps: ['JobCategory', 'JobPostForm', 'PayInformtion', 'CompanyDetails'],
    },
  ],
} satisfies Feature
