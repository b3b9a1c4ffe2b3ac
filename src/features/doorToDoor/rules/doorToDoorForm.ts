import type { Settings } from '@/core/session/rules'
import { chargedItems, chargedOptions } from '@/features/delivery/rules/chargeFields'
import { itemFields, productAsItem } from '@/features/delivery/rules/items'
import { readSelection, selectionField, selectionOf } from '@/features/delivery/rules/options'
import { toTiming } from '@/features/delivery/rules/timings'
import type { DoorToDoorOfferFormData } from '@/features/delivery/types'
import type { ProductDetails } from '@/features/product/types'
import type { BuyerDraft } from '../types'

/** What the charge of a draft depends on, besides the miles. */
export function chargeFields(draft: BuyerDraft, product: ProductDetails) {
  const atSeller = readSelection(product.d2d_options).map((option) => ({ ...option, value: option.value ?? '' }))
  return {
    state_id: draft.D2DStateId,
    helper: draft.D2DHelperOption?.helper ?? '',
    items: chargedItems(draft.items),
    seller_d2d_options: atSeller.length ? chargedOptions(atSeller) : '',
    d2d_options: chargedOptions(selectionOf(draft.D2DSelectedOptions)),
  }
}

/** A finished draft as the checkout sends it, with its photos. */
export function doorToDoorForm(
  draft: BuyerDraft,
  product: ProductDetails,
  settings: Settings | null,
): DoorToDoorOfferFormData {
  const isByCar = product.driver === 'car'
  const helpers = isByCar ? null : draft.D2DHelperOption
  const items = itemFields(isByCar ? [productAsItem(product.name)] : draft.items)
  return {
    buyer_no_show_fee: (isByCar ? settings?.car_buyer_not_available : settings?.buyer_not_available) || '0',
    dropoff_apartment_no: draft.D2DAppartment,
    d2d_address: draft.D2DAddress,
    buyer_mobile: draft.D2Dmobile,
    d2d_place_id: draft.D2DAddressPlaceId,
    d2d_describe: draft.D2DDescribe,
    d2d_options: selectionField(draft.D2DSelectedOptions),
    d2d_helper_option: helpers?.option ?? '',
    d2d_buyer_zipcode: draft.D2DZipcode,
    d2d_timings: JSON.stringify(draft.times.map(toTiming)),
    d2d_delivery_charge: isByCar ? product.car_delivery_price : (draft.D2DCharges?.charges_per_mile ?? ''),
    d2d_miles: draft.D2DCharges?.miles ?? '',
    d2d_helpers: helpers?.helper ?? '',
    d2d_items: items.json,
    'images[]': items.files,
  }
}
