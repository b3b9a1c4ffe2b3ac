import { parseJSONSafely } from '@/toolkit/rules/json'
import { mediaOf } from '@/toolkit/rules/media'
import type { BoughtDeal, Deal, DealRow, OfferFields, PurchaseRow } from './types'

const textOf = (value: string | number | null | undefined) => String(value ?? '')

/** The fields of a price line, in any record that has them. */
export const readOffer = (record: Partial<OfferFields>): OfferFields => ({
  service_type: textOf(record.service_type),
  option: Array.isArray(record.option) ? record.option : '',
  discount_type: textOf(record.discount_type),
  discount_value: textOf(record.discount_value),
})

function venueOf({ venue }: Pick<Partial<DealRow>, 'venue'>) {
  const { address, zipcode } = parseJSONSafely<{ address?: string; zipcode?: string }>(venue) ?? {}
  return [address, zipcode].filter(Boolean).join('-')
}

type Attendance = Pick<DealRow, 'is_going' | 'is_interested' | 'total_going'>

function attendanceOf({ is_going, is_interested, total_going }: Attendance) {
  const count = textOf(total_going)
  return [is_going === '1' && `${count} Going`, is_interested === '1' && `${count} Interested`].filter(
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
    deals_status: textOf(record.deals_status),
    description: textOf(record.description),
    start_date: textOf(record.start_date),
    exp_date: textOf(record.exp_date),
    offer: readOffer(record),
    host: { name: textOf(sellerDetails?.seller_name), profile: textOf(sellerDetails?.profile) },
    venue: venueOf(record),
    attendance: attendanceOf(record),
    media: mediaOf(record),
    saved: textOf(record.save) === '1',
    share_link: record.share_link || null,
  }
}

export const readPurchase = (row: PurchaseRow): BoughtDeal => ({ ...readDeal(row), order_id: textOf(row.order_id) })
