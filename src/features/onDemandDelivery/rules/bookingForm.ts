import { chargedItems, chargedOptions } from '@/features/delivery/rules/chargeFields'
import { itemFields } from '@/features/delivery/rules/items'
import { selectionField, selectionOf } from '@/features/delivery/rules/options'
import { toTiming } from '@/features/delivery/rules/timings'
import type { DeliveryChargesFormData } from '@/features/delivery/types'
import { twoDecimals } from '@/toolkit/rules/money'
import type { BookingDraft, OnDemandDeliveryFormData } from '../types'
import { deliveryMoney } from './deliveryMoney'

/** What the charge of a draft depends on, besides the miles. */
export const chargeFields = (draft: BookingDraft): Omit<DeliveryChargesFormData, 'miles'> => ({
  on_demand_delivery: '1',
  state_id: draft.ODDDropoffStateId,
  helper: draft.ODDDropoffHelperOption?.helper ?? '',
  items: chargedItems(draft.items),
  seller_d2d_options: chargedOptions(selectionOf(draft.ODDPickupSelectedOptions)),
  d2d_options: chargedOptions(selectionOf(draft.ODDDropoffSelectedOptions)),
})

/** A finished draft as it is booked, with its photos. */
export function bookingForm(draft: BookingDraft): OnDemandDeliveryFormData {
  const { ODDDeliveryDate: date, ODDDeliveryTime: time } = draft
  const price = { delivery_charge: draft.ODDCharges?.charges_per_mile ?? '', tax: draft.ODDDropoffTax }
  const items = itemFields(draft.items)
  return {
    pickup_address: draft.ODDPickupAddress,
    pickup_address_place_id: draft.ODDPickupAddressPlaceId,
    pickup_apartment_no: draft.ODDPickupAppartment,
    pickup_zipcode: draft.ODDPickupZipcode,
    pickup_description: draft.ODDPickupDescribe,
    pickup_options: selectionField(draft.ODDPickupSelectedOptions),
    dropoff_address: draft.ODDDropoffAddress,
    dropoff_address_place_id: draft.ODDDropoffAddressPlaceId,
    dropoff_apartment_no: draft.ODDAppartment,
    dropoff_zipcode: draft.ODDDropoffZipcode,
    dropoff_description: draft.ODDDropoffDescribe,
    dropoff_options: selectionField(draft.ODDDropoffSelectedOptions),
    // No step asks for it.
    dropoff_email: '',
    mobile_number: draft.ODDmobile,
    delivery_date_time: date && time ? JSON.stringify(toTiming({ date, time })) : '',
    miles: draft.ODDCharges?.miles ?? '',
    helper_option: draft.ODDDropoffHelperOption?.option ?? '',
    helpers: draft.ODDDropoffHelperOption?.helper ?? '',
    items: items.json,
    'images[]': items.files,
    ...price,
    tax_amount: twoDecimals(deliveryMoney(price).taxAmount),
  }
}
