import { givenText } from '@/toolkit/rules/presence'
import type { ReviewMarkers } from '../types'

const markerOf = (value: string | null | undefined) => givenText(value) || '0'

/** The markers of an order, a list's row or an on-demand delivery. "Not yet" has several spellings; here it is "0". */
export const readMarkers = (record: { [Marker in keyof ReviewMarkers]?: string | null }): ReviewMarkers => ({
  buyer_review: markerOf(record.buyer_review),
  seller_review: markerOf(record.seller_review),
  buyer_tip_status: markerOf(record.buyer_tip_status),
  seller_tip_status: markerOf(record.seller_tip_status),
})
