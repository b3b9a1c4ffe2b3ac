import { readReview } from '@/features/content/rules/reviewState'
import { parseRichText } from '@/toolkit/rules/richText'
import { mediaOf } from '@/toolkit/rules/media'
import { nameOf } from '@/toolkit/rules/nameOf'
import { givenText, givenTexts, isOn, told } from '@/toolkit/rules/presence'
import { cutRichText } from '@/toolkit/rules/textBlocks'
import { guestDecision } from './rules/eventCodes'
import type { EventRow, EventSummary } from './types'

/** In characters. */
const openingLength = 60

const plainTexts = [
  ...(['user_id', 'event_name', 'start_date', 'start_time', 'end_time', 'timezone'] as const),
  ...(['qrcode', 'sharable_link'] as const),
]

/** An event as the server sends it, in a list or alone, as a plain record. Null if it has no id. */
export function readEvent(row: Partial<EventRow>): EventSummary | null {
  if (!row.event_id || row.event_id === '0') return null
  const { sellerDetails } = row
  return {
    ...givenTexts(row, plainTexts),
    event_id: row.event_id,
    opening: cutRichText(parseRichText(givenText(row.description)), openingLength).blocks,
    media: mediaOf(row, 'event'),
    review: readReview(row.event_status),
    host: { name: givenText(sellerDetails?.seller_name), picture: givenText(sellerDetails?.profile) },
    coHosts: givenText(row.co_organiger_email).split(',').filter(Boolean),
    saved: told(row.is_wishlist, (flag) => flag !== '0'),
    interested: told(row.is_interested, isOn),
    going: told(row.is_going, isOn),
    decision: nameOf(guestDecision, row.guest_approval_status),
  }
}
