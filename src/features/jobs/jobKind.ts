import { recordKind } from '@/core/store/recordKind'
import { AppImages } from '@/toolkit/theme/images'
import type { Job } from './types'

export const jobKind = recordKind<Job>('job', { idOf: ({ id }) => id, picture: AppImages.noJobs })
