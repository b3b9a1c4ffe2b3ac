import { readReview } from '@/features/content/rules/reviewState'
import { parseRichText } from '@/toolkit/rules/richText'
import { mediaOf } from '@/toolkit/rules/media'
import { givenText } from '@/toolkit/rules/presence'
import { cutRichText } from '@/toolkit/rules/textBlocks'
import type { EventRow, EventSummary } from './types'

/** In characters. */
const openingLength = 60

/** An event as the server sends it, in a list or alone, as a plain record. Null if it has no id. */
export function readEvent(row: Partial<EventRow>): EventSummary | null {
  if (!row.event_id || row.event_id === '0') return null
  const { sellerDetails } = row
  return {
    event_id: String(row.event_id),
    user_id: givenText(row.user_id),
    event_name: givenText(row.event_name),
    opening: cutRichText(parseRichText(givenText(row.description)), openingLength).blocks,
    media: mediaOf(row),
    start_date: givenText(row.start_date),
    start_time: givenText(row.start_time),
    end_time: givenText(row.end_time),
    timezone: givenText(row.timezone),
    review: readReview(row.event_status),
    host: { name: givenText(sellerDetails?.seller_name), picture: givenText(sellerDetails?.profile) },
    coHosts: givenText(row.co_organiger_email).split(',').filter(Boolean),
    qrcode: givenText(row.qrcode),
    sharable_link: givenText(row.sharable_link),
    saved: row.is_wishlist !== '0',
    interested: row.is_interested === '1',
    going: row.is_going === '1',
  }
}
