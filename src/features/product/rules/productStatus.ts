import { badges } from '@/toolkit/rules/statusRow'

/** The states of a listing. */
export const productSetStatus = {
  Pending: '0',
  Approved: '1',
  Reject: '2',
  /** No quantity left. */
  Sold: '3',
  MarkedPending: '4',
  MarkedAvailable: '5',
  MarkedSold: '6',
} as const

export const productStatus = badges(productSetStatus, {
  Pending: ['Under Review', 'waiting'],
  Approved: ['Approved', 'good'],
  Reject: ['Rejected', 'bad'],
  Sold: ['Sold Out', 'gone'],
  MarkedPending: ['Sell Pending', 'waiting'],
  MarkedAvailable: ['Available', 'good'],
  MarkedSold: ['Sold Out', 'gone'],
})
