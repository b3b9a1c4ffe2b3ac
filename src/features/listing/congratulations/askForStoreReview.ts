import { getUserProfile } from '@/core/session/getUserProfile'
import { storeReview } from '@/platform/storeReview'
import { wallClockText } from '@/toolkit/rules/dates'
import { reviewStoreLastGivenUpdate } from '../requests'

const day = 86_400_000
const daysBetweenPrompts = 30

/** `lastAsked` is "2026-03-01 17:05:00", with the year "0000" if never. Any other form says nothing, and so no. */
export function isReviewDue(lastAsked: string | undefined, now = Date.now()) {
  const [, date] = lastAsked?.match(/^(\d+-\d+-\d+) \S+$/) ?? []
  if (date?.startsWith('0000-')) return true
  // Phones take a month 13 for the next January. Written down again, it is another date.
  if (!date || wallClockText(date, 'YYYY-MM-DD') !== date) return false
  return Math.ceil(Math.abs(now - Date.parse(`${date}T00:00:00Z`)) / day) >= daysBetweenPrompts
}

/** Shows the app store's own prompt for a review, where there is one and it is due. */
export async function askForStoreReview() {
  if (!(await storeReview.isAvailable())) return
  const { data: profile } = await getUserProfile()
  if (isReviewDue(profile?.review_last_open_date) && (await storeReview.ask())) await reviewStoreLastGivenUpdate()
}
