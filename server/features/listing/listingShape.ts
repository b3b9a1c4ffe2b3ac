import { longestDescription, longestTitle, longestVariantText } from '@/features/listing/rules/itemRules'
import { mostRows } from '@/features/listing/rules/stockLimits'
import { longestTags } from '@/toolkit/rules/tags'
import type { Values } from '../../api/field'
import { choice, exactText, flag, id, json, list, record, text, unread } from '../../api/fields'
import { scheduleShape } from '../content/schedule'
import { pickUpShape } from './pickUp'

/** Left out it counts as empty, and the rules of the form then say so in their words. */
const typedNumber = text(20).or('')

const combination = record({
  fields: list(record({ title: text(longestVariantText), value: text(longestVariantText) }), 2),
  price: typedNumber,
  quantity: typedNumber,
})

export const listingShape = {
  name: exactText(longestTitle).or(''),
  description: text(longestDescription).or(''),
  product_tags: text(longestTags).or(''),
  category_id: id,
  sub_category_id: id.or(''),
  child_category_id: id.or(''),
  pro_condition_id: id.or(''),
  sub_attribute: json(list(record({ filter_id: id, value_id: id.or(''), value: text(200).or('') }), 50)).or([]),

  price: typedNumber,
  quantity: typedNumber,
  variants: json(list(combination, mostRows)).or([]),
  offers: flag,
  min_offer_amount: typedNumber,
  zipcode: text(10).or(''),

  ship_nationwise: flag,
  shipping_free: flag,
  object_id: id.optional,
  shippo_weight: text(7).or(''),
  shippo_mass_unit: choice('lb', 'oz').or('lb'),
  parcel_id: id.or(''),
  dropoff: flag,
  dropoff_location: json(list(record({ vendor_id: id }), 500)).or([]),
  vicinora_d_to_d: choice('0', '1').optional,
  ...pickUpShape,

  ...scheduleShape,
  /** What the app believes. It grants nothing. */
  is_subscription: flag,

  // Place, fees and commission are known here,
  ...unread('location', 'shipping_fee', 'dropoff_fee', 'new_commission', 'commission_type'),
  ...unread('commission_percentage', 'commission_amount', 'pro_amt_after_commission', 'email', 'attribute', 'phase'),
  // an earlier listing keeps its own shipping cost, and the rest is always the same.
  ...unread('shipping', 'remember_shipping_details', 'brand', 'extra_option', 'check_new_phase'),
}

export type ListingFields = Values<typeof listingShape>
