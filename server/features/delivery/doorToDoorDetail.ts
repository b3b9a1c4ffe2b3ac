import type { DoorToDoorDetail, ItemRecord } from '@/features/delivery/types'
import { amountIfAny, amountText } from '../../api/amountText'
import { uploadAddress } from '../../http/files'
import type { Database } from '../../storage/database'
import { findDelivery, type KeptItem } from './deliveries'

export const itemRecords = (items: KeptItem[]): ItemRecord[] =>
  items.map((item) => ({ ...item, photo: item.photo.length ? item.photo.map(uploadAddress) : '' }))

/**
 * The `door_to_door_detail` of an offer or order, which names itself in `of`; empty without a delivery. The driver
 * goes between buyer and seller, so neither is told the other's door or number.
 */
export function doorToDoorDetail(
  db: Database,
  deliveryId: string | null | undefined,
  viewerId: string,
  of: { offer_id?: string | null; order_id?: string | null } = {},
): DoorToDoorDetail | '' {
  const delivery = findDelivery(db, deliveryId)
  if (!delivery) return ''
  const { dropoff, buyer_id, seller_id, chosen_time } = delivery
  const forBuyer = (text: string) => (viewerId === buyer_id ? text : '')
  const items = itemRecords(delivery.items)
  return {
    id: delivery.delivery_id,
    offer_id: of.offer_id ?? '',
    order_id: of.order_id ?? '',
    seller_id: seller_id ?? '',
    buyer_id,
    user_id: buyer_id,
    product_id: delivery.product_id ?? '',
    d2d_address: forBuyer(dropoff.address),
    dropoff_apartment_no: forBuyer(dropoff.apartment_no),
    d2d_place_id: forBuyer(dropoff.place_id),
    d2d_buyer_zipcode: dropoff.zipcode,
    buyer_mobile: forBuyer(delivery.buyer_mobile),
    mobile_no: viewerId === seller_id ? delivery.seller_mobile : '',
    d2d_describe: forBuyer(dropoff.description),
    d2d_options: JSON.stringify(dropoff.options),
    d2d_helper_option: delivery.helper_option,
    d2d_helpers: delivery.helpers,
    d2d_timings: JSON.stringify(delivery.timings),
    seller_time: chosen_time ? JSON.stringify(chosen_time) : '',
    d2d_delivery_charge: amountText(delivery.charge_cents),
    d2d_miles: delivery.miles,
    d2d_items: items.length ? items : '',
    delivery_change_fee: amountIfAny(delivery.delivery_change_fee),
    delivery_cancel_fee: amountIfAny(delivery.delivery_cancel_fee),
    images: items.flatMap(({ photo }) => photo || []),
    status: '1',
  }
}

/** The seller's door as an order's listing shows it. The driver calls there, whatever the listing says since. */
export function pickUpFields(db: Database, deliveryId: string | null | undefined) {
  const door = findDelivery(db, deliveryId)?.pickup
  if (!door) return undefined
  const { address, apartment_no, zipcode, options } = door
  return { d2d_address: address, d2d_apartment_no: apartment_no, zipcode, d2d_options: JSON.stringify(options) }
}
