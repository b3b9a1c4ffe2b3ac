import { addressText } from '@/toolkit/rules/addressText'
import { wallClockText } from '@/toolkit/rules/dates'

interface Venue {
  venue_location: string
  city: string
  zipcode: string
}

export const venueLine = ({ venue_location, city, zipcode }: Venue) => addressText([venue_location, city], zipcode)

/** The last day of a deal is a wall clock time, so it is shown as it is written. */
export const expiryDay = (exp_date: string, pattern = 'MMM DD YYYY') => wallClockText(exp_date, pattern)

/** What holds for the vouchers of a deal. Empty without an end or a limit. */
export function policyText({ exp_date, limit }: { exp_date: string; limit: string }) {
  const expiry = expiryDay(exp_date, 'MMM, DD YYYY')
  if (!expiry || !limit.trim()) return ''
  return `Promotional value expires ${expiry}. Amount paid never expires. Limit ${limit} per person. May be repurchased every 365 days. Merchant is solely responsible to purchasers for the care and quality of the advertised goods and services.`
}
