import { recordKind } from '@/core/store/recordKind'
import type { Job } from './types'

export const jobs = recordKind<Job>('job', { idOf: ({ id }) => id })
