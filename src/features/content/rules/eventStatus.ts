import { badges } from '@/toolkit/rules/statusRow'

/** States of events, deals and jobs. What was turned down and what was cancelled have the same code. */
export const eventStatus = badges(
  { pending: '0', approved: '1', cancelled: '2', cancel: '3' },
  {
    pending: ['Pending', 'waiting'],
    approved: ['Approved', 'good'],
    cancelled: ['Canceled', 'bad'],
    cancel: ['Cancel', 'waiting'],
  },
)
