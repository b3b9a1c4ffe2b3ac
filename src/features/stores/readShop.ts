import { isPremium } from '@/core/session/rules'
import { readHours } from '@/features/people/businessHours'
import type { ShopRecord } from '@/features/people/types'
import { givenText, isOn } from '@/toolkit/rules/presence'
import { counted } from '@/toolkit/rules/shortForms'
import type { Shop } from './types'

/** Lists call a count by one of two names. */
function countOf(count: string | number | undefined, other: string | undefined, noun: string) {
  const shown = count || (other !== '0' && other)
  return shown ? [counted(Number(shown), noun)] : []
}

/** A business page as the server lists it, as a plain record. */
export const readShop = (record: Partial<ShopRecord>): Shop => ({
  shop_id: givenText(record.shop_id),
  user_id: givenText(record.user_id),
  shop_name: givenText(record.shop_name),
  profile: givenText(record.profile),
  place: [record.address, record.city_name, record.state_name, record.zipcode]
    .map(givenText)
    .filter(Boolean)
    .join(', '),
  hours: readHours(record.time),
  phone_no: givenText(record.phone_no),
  website: givenText(record.website),
  link: givenText(record.sharable_link),
  counts: [
    ...countOf(record.event_count, record.count_event, 'Event'),
    ...countOf(record.deals_count, record.count_deals, 'Deal'),
    ...countOf(record.feed_count, record.count_feed, 'Post'),
  ],
  isFollowed: isOn(record.follow),
  saved: isOn(record.shop_saved),
  isPremium: isPremium(record.sellerDetails ?? record),
})
