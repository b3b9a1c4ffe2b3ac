import { configVicinora } from '@/core/config'
import { parseJSONList, parseJSONSafely } from '@/toolkit/rules/json'
import type { DeliveryTiming, DoorToDoor, DoorToDoorDetail } from '../types'
import { readItems } from './items'
import { readSelection } from './options'

/** The `door_to_door_detail` of an offer or order as a plain record. Without one, all is empty and the amounts are "0". */
export function readDoorToDoor(record: Partial<DoorToDoorDetail> | '' | null | undefined): DoorToDoor {
  const detail = (configVicinora.vicinora_d2d_available && record) || {}
  const accepted = parseJSONSafely<DeliveryTiming>(detail.seller_time)
  return {
    id: detail.id ?? '',
    d2d_address: detail.d2d_address ?? '',
    dropoff_apartment_no: detail.dropoff_apartment_no ?? '',
    d2d_place_id: detail.d2d_place_id ?? '',
    d2d_buyer_zipcode: detail.d2d_buyer_zipcode ?? '',
    buyer_mobile: detail.buyer_mobile ?? '',
    mobile_no: detail.mobile_no ?? '',
    d2d_describe: detail.d2d_describe ?? '',
    d2d_helper_option: detail.d2d_helper_option ?? '',
    d2d_helpers: detail.d2d_helpers ?? '',
    d2d_delivery_charge: detail.d2d_delivery_charge || '0',
    d2d_miles: detail.d2d_miles || '0',
    delivery_change_fee: detail.delivery_change_fee ?? '',
    delivery_cancel_fee: detail.delivery_cancel_fee ?? '',
    options: readSelection(detail.d2d_options),
    items: readItems(detail.d2d_items),
    timings: parseJSONList(detail.d2d_timings),
    sellerTime: accepted?.time ? (accepted as DeliveryTiming) : null,
  }
}
