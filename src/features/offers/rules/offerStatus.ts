import { badges } from '@/toolkit/rules/statusRow'

export const OFFER_STATUS_NAME = { PENDING: '0', ACCEPTED: '1', CANCELLED: '2', REJECTED: '3', EXPIRED: '4' } as const

export const offerStatus = badges(OFFER_STATUS_NAME, {
  PENDING: ['Pending', 'waiting'],
  ACCEPTED: ['Accepted', 'good'],
  CANCELLED: ['Cancelled', 'bad'],
  REJECTED: ['Rejected', 'gone'],
  EXPIRED: ['Expired', 'waiting'],
})
