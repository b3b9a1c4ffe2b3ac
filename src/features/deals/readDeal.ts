import { readReview } from '@/features/content/rules/reviewState'
import { readSeller } from '@/features/people/readSeller'
import { addressText } from '@/toolkit/rules/addressText'
import { parseJSONSafely, parseObjectToArray } from '@/toolkit/rules/json'
import { mediaOf } from '@/toolkit/rules/media'
import { nameOf } from '@/toolkit/rules/nameOf'
import { isOn, told } from '@/toolkit/rules/presence'
import { purchaseStatus, serviceType, usedStatus } from './rules/codes'
import { whyClosed } from './rules/dealDays'
import type {
  BoughtDeal,
  Deal,
  DealDetails,
  DealRecord,
  DealRow,
  OfferFields,
  PurchaseDetails,
  PurchaseRecord,
  PurchaseRow,
} from './types'

const textOf = (value: string | number | null | undefined) => String(value ?? '')

/** The fields of a price line, in any record that has them. */
const readOffer = (record: Partial<OfferFields>): OfferFields => ({
  service_type: textOf(record.service_type),
  option: Array.isArray(record.option) ? record.option : '',
  discount_type: textOf(record.discount_type),
  discount_value: textOf(record.discount_value),
})

function venueOf({ venue }: Pick<Partial<DealRow>, 'venue'>) {
  const { address, zipcode } = parseJSONSafely<{ address?: string; zipcode?: string }>(venue) ?? {}
  return addressText([address], zipcode)
}

type Attendance = Pick<DealRow, 'is_going' | 'is_interested' | 'total_going'>

function attendanceOf({ is_going, is_interested, total_going }: Attendance) {
  const count = textOf(total_going)
  return [isOn(is_going) && `${count} Going`, isOn(is_interested) && `${count} Interested`].filter(
    (text) => text !== false,
  )
}

/** A deal as the server sends it, in a list or alone, as a plain record. */
export function readDeal(record: Partial<Omit<DealRow, 'image'>> & { image?: unknown }): Deal {
  const { sellerDetails } = record
  return {
    deals_id: textOf(record.deals_id),
    user_id: textOf(record.user_id),
    deals_name: textOf(record.deals_name),
    review: readReview(record.deals_status),
    description: textOf(record.description),
    start_date: textOf(record.start_date),
    exp_date: textOf(record.exp_date),
    timezone: textOf(record.timezone),
    offer: readOffer(record),
    host: { name: textOf(sellerDetails?.seller_name), profile: textOf(sellerDetails?.profile) },
    venue: venueOf(record),
    attendance: attendanceOf(record),
    media: mediaOf(record, 'deal'),
    saved: told(record.save, isOn),
    share_link: record.share_link || null,
  }
}

/** The same for one of the saved deals, whose row may not say so. */
export const readSavedDeal = (row: Partial<DealRow>): Deal => ({ ...readDeal(row), saved: true })

export const readPurchase = (row: PurchaseRow): BoughtDeal => ({
  ...readDeal(row),
  order_id: textOf(row.order_id),
  state: nameOf(purchaseStatus, row.deals_order_status),
  attempt_id: row.attempt_id,
})

/** Why the server sells no voucher of a deal. Only it knows what day it is there, and what is left. */
function whyUnsold({ exp_after_days, status }: Partial<DealRecord>) {
  if (['', '0'].includes(textOf(exp_after_days))) return 'This deal has ended.'
  return textOf(status) === '2' ? 'This deal is sold out.' : undefined
}

/** The same for the whole record, which a deal's page gets. */
export function readDealDetails(record: Partial<DealRecord>): DealDetails {
  const deal = readDeal(record)
  const { sellerProfile, follow } = record
  const options = deal.offer.service_type === serviceType.voucher && deal.offer.option
  return {
    ...deal,
    category_name: textOf(record.category_name),
    type: textOf(record.type),
    venue_location: textOf(record.venue_location).trim(),
    city: textOf(record.city).trim(),
    zipcode: textOf(record.zipcode).trim(),
    business_name: textOf(record.business_name),
    business_website: textOf(record.business_website).trim(),
    about_business: textOf(record.about_business).trim(),
    highlight_text: textOf(record.highlight_text),
    discount_code: textOf(record.discount_code),
    options: options || [],
    allowsMultiple: isOn(record.allow_multiple),
    limit: textOf(record.limit_pur_per_person).trim(),
    unsold: whyClosed(deal) ? undefined : whyUnsold(record),
    isUsed: isOn(record.is_code_used),
    views: Number(record.deals_view_count) || 0,
    seller: sellerProfile ? readSeller({ ...sellerProfile, follow: follow ?? sellerProfile.follow }) : null,
  }
}

/** A purchase as the server sends it to its buyer. */
export const readPurchaseDetails = (record: PurchaseRecord): PurchaseDetails => ({
  ...readDealDetails(record),
  order_id: textOf(record.order_id),
  order_no: textOf(record.order_no),
  order_date: textOf(record.order_date),
  quantity: textOf(record.quantity),
  pay_amount: textOf(record.pay_amount),
  buyer_amount: textOf(record.buyer_amount),
  state: nameOf(purchaseStatus, record.deals_order_status),
  hasEnded: textOf(record.exp_after_days) === '0',
  isRedeemable: Number(record.status) === 1,
  lines: parseObjectToArray(record.buy_option).map(({ deals_order_status, ...line }) => ({
    ...line,
    redeemed: nameOf(usedStatus, deals_order_status) ?? 'none',
  })),
  vouchers: parseObjectToArray(record.redeem_option).map(({ deals_status, ...voucher }) => ({
    ...voucher,
    isRedeemed: nameOf(usedStatus, deals_status) === 'all',
  })),
})
