/** What the type check must refuse. Nothing runs this file: `tsc` fails if one of these lines passes. */
import type { JobDetailRecord } from '@/features/jobs/types'
import { answers } from './answers'
import type { Needed } from './fields'

const promised = answers['/Job/JobDetail']

promised satisfies Needed<JobDetailRecord>
promised satisfies Needed<JobDetailRecord & { perks?: string }>
// @ts-expect-error the app would take it for granted, and an existing server doesn't send it
promised satisfies Needed<JobDetailRecord & { perks: string }>
// @ts-expect-error the same in a record inside it
promised satisfies Needed<JobDetailRecord & { paidDetails: { amount: string } }>
