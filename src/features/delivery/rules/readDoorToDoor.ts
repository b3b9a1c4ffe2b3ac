import { configVicinora } from '@/core/config'
import { parseJSONList, parseJSONSafely } from '@/toolkit/rules/json'
import { givenTexts } from '@/toolkit/rules/presence'
import { plainDoorToDoor, type DeliveryTiming, type DoorToDoor, type DoorToDoorDetail } from '../types'
import { readItems } from './items'
import { readSelection } from './options'

/** The `door_to_door_detail` of an offer or order as a plain record. Without one, all is empty and the amounts are "0". */
export function readDoorToDoor(record: Partial<DoorToDoorDetail> | '' | null | undefined): DoorToDoor {
  const detail = (configVicinora.vicinora_d2d_available && record) || {}
  const accepted = parseJSONSafely<DeliveryTiming>(detail.seller_time)
  const plain = givenTexts(detail, plainDoorToDoor)
  return {
    ...plain,
    d2d_delivery_charge: plain.d2d_delivery_charge || '0',
    d2d_miles: plain.d2d_miles || '0',
    options: readSelection(detail.d2d_options),
    items: readItems(detail.d2d_items),
    timings: parseJSONList(detail.d2d_timings),
    sellerTime: accepted?.time ? (accepted as DeliveryTiming) : null,
  }
}
