import { badges } from '@/toolkit/rules/statusRow'

export const feedStatus = badges(
  { pending: '0', approved: '1', rejected: '2', deleted: '4' },
  {
    pending: ['Pending', 'waiting'],
    approved: ['Approved', 'good'],
    rejected: ['Rejected', 'bad'],
    deleted: ['Delete', 'waiting'],
  },
)
