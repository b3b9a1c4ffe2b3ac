/** What the type check must refuse. Nothing runs this file: `tsc` fails if one of these lines passes. */
import type { JobDetailRecord } from '@/features/jobs/types'
import { answers } from './answers'
import type { Needed } from './fields'

const path = '/Job/JobDetail'
const promised = answers[path]
type Job<More = unknown> = Needed<JobDetailRecord & More, typeof path>

promised satisfies Job
promised satisfies Job<{ perks?: string }>
// @ts-expect-error the app would take it for granted, and an existing server doesn't send it
promised satisfies Job<{ perks: string }>
// @ts-expect-error the same in a record inside it
promised satisfies Job<{ paidDetails: { amount: string } }>
// @ts-expect-error this back-end says more of an event, and not of a job
promised satisfies Job<{ tags: string }>
