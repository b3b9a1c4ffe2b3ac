import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { holdsWebAddress } from '@/toolkit/rules/holdsWebAddress'
import { dealPlace, discountType, serviceType } from './codes'

/** What a field of one line takes. */
export const longestLine = 200
/** Web addresses of shops say a lot more. */
export const longestLink = 2000

interface Option {
  option_title: string
  regular_price: string
  maximum_sell: string
}

interface Offer {
  service_type: string
  option_array: readonly Option[]
  limit_pur_per_person: string
  discount_code: string
  discount_type: string
  discount_value: string
}

interface Details {
  name: string
  category: unknown
  start_date: string
  end_date: string
  business_website: string
  type: string
  venue_location: string
  zipcode: string
}

/** A lone dot is no amount. */
const hasDigit = (text: string) => /\d/.test(text)

/** What an option still lacks, if anything. */
export const missingIn = (option: Option): keyof Option | undefined => {
  if (!option.option_title) return 'option_title'
  return (['regular_price', 'maximum_sell'] as const).find((name) => !hasDigit(option[name]))
}

/** For what "More options" edits. A coupon needs its code and its value, and a plain deal has neither. */
export function offerRules(offer: Offer): FieldRule<keyof Offer>[] {
  const { service_type, discount_code, discount_value } = offer
  const isVoucher = service_type === serviceType.voucher
  const isCoupon = service_type === serviceType.coupon
  const isPercentage = offer.discount_type === discountType.percent
  return [
    [!isVoucher || !offer.option_array.some(missingIn), 'Please enter all Purchase Voucher fields', 'option_array'],
    [
      !isVoucher || offer.limit_pur_per_person !== '',
      'Please enter limit purchase per person field',
      'limit_pur_per_person',
    ],
    [discount_code !== '' || (!isCoupon && !discount_value), 'Please enter discount code', 'discount_code'],
    [hasDigit(discount_value) || (!isCoupon && !discount_code), 'Please enter discount value', 'discount_value'],
    [!isPercentage || !(Number(discount_value) > 100), 'The discount can’t be more than 100 %', 'discount_value'],
  ]
}

/** For the rest of the form. */
export function detailRules(deal: Details, { hasMedia }: { hasMedia: boolean }): FieldRule<keyof Details | 'images'>[] {
  const { start_date, end_date, venue_location } = deal
  const isOnline = deal.type === dealPlace.online
  return [
    [deal.name.trim() !== '', 'Please enter deal name', 'name'],
    [!!deal.category, 'Please select category.', 'category'],
    [start_date !== '', 'Please select start date of your deal', 'start_date'],
    [end_date !== '', 'Please select end date of your deal', 'end_date'],
    [end_date >= start_date, 'A deal can’t end before it starts', 'end_date'],
    [hasMedia, 'Please select minimum 1 image', 'images'],
    [
      !deal.business_website || holdsWebAddress(deal.business_website),
      'Please enter valid link of your business website.',
      'business_website',
    ],
    [!isOnline || venue_location.trim() !== '', 'Please add link of your deal.', 'venue_location'],
    [!isOnline || holdsWebAddress(venue_location), 'Please enter valid link of your deal.', 'venue_location'],
    [isOnline || venue_location.trim() !== '', 'Please enter venue address.', 'venue_location'],
    [isOnline || deal.zipcode.trim().length >= 5, 'Please enter valid zipcode.', 'zipcode'],
  ]
}
