import { lengthRules } from '@/features/shipping/rules/addressRules'
import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { ValidationOfDecimalPrice } from '@/toolkit/rules/validators'
import type { ListingDraft } from '../types'

type Rules = FieldRule<keyof ListingDraft>[]

export const weightRules = (weight: string): Rules => [
  [weight !== '', 'Please enter weight of your product.', 'shipping_weight'],
  [ValidationOfDecimalPrice(weight) && Number(weight) > 0, 'Please enter valid weight.', 'shipping_weight'],
]

export const noParcel = 'Please select a parcel size.'

/** Where no sizes could be loaded, none is asked for. */
export const shipFromRules = (draft: ListingDraft, { hasSizes }: { hasSizes: boolean }): Rules => [
  [draft.name.trim() !== '', 'Please enter your name.', 'name'],
  [draft.addressLine1.trim() !== '', 'Please enter address.', 'addressLine1'],
  [draft.city.trim() !== '', 'Please enter city.', 'city'],
  [draft.zipcode !== '', 'Please enter zipcode.', 'zipcode'],
  [draft.isZipcodeVerified, 'Zipcode not verified.', 'zipcode'],
  ...lengthRules(draft),
  ...weightRules(draft.shipping_weight),
  [!hasSizes || draft.parcel_id !== '', noParcel, 'parcel_id'],
]
