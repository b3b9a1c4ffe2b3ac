import { longestLine, longestLink } from '@/features/deals/rules/dealFormRules'
import type { Values } from '../../../api/field'
import { choice, dateTime, decimal, id, json, list, matching, record, text, unread, whole } from '../../../api/fields'

/** Left out it counts as empty, and the rules of the form then say so in their words. */
const line = text(longestLine).or('')
const link = text(longestLink).or('')
const amount = decimal(0, 1_000_000).optional
const count = whole(0, 999_999).optional

const mostOptions = 50

/** What lists show, and the deal's row keeps as the form has it, in columns of the same names. */
export const listedShape = {
  deals_name: line,
  category_id: id.or(''),
  service_type: choice('1', '2', '3'),
  type: choice('1', '2', '3'),
  /** A link, if the deal is online. */
  venue_location: link,
  description: text(50_000).or(''),
  business_name: line,
  start_date: dateTime.or(''),
  exp_date: dateTime.or(''),
}

/** The same, for the deal's page. */
export const plainShape = {
  business_website: link,
  about_business: text(5000).or(''),
}

/** The same, for a discount code. Other deals keep none of it. */
export const couponShape = {
  code_type: choice('1', '2').or('2'),
  discount_code: line,
  /** Kept as it was typed: cards show it. */
  discount_value: matching(/^(\d{1,7}(\.\d*)?|\.\d+)$/).or(''),
  discount_type: choice('1', '2').or('1'),
}

export const dealShape = {
  ...listedShape,
  ...plainShape,
  ...couponShape,
  zipcode: text(10).or(''),
  tags: json(list(record({ tag: text(100) }), 100)).or([]),
  limit_pur_per_person: count,
  highlight_text: text(5000).clearable(''),
  instructions: text(5000).clearable(''),
  type_of_business: text(longestLine).clearable(''),
  'option_id[]': list(id.or(''), mostOptions),
  'option_title[]': list(line, mostOptions),
  'regular_price[]': list(amount, mostOptions),
  'maximum_sell[]': list(count, mostOptions),
  'discount_percentage[]': list(decimal(0, 100).or(0), mostOptions),
  // The town is known by the zip code, and all shares of a price are worked out anew.
  ...unread('city', 'state', 'vicinora_per', 'buyer_amount[]', 'seller_amount[]', 'vicinora_amount[]', 'deals_type'),
}

export type DealFields = Values<typeof dealShape>
