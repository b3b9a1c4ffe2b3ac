import { readDoorToDoor } from '@/features/delivery/rules/readDoorToDoor'
import { homeDeliveryOf } from '@/features/orderRecord/readOrder'
import { readSeller } from '@/features/people/readSeller'
import { readProductDetails } from '@/features/product/readProduct'
import { parseJSONSafely } from '@/toolkit/rules/json'
import { givenText, givenTexts } from '@/toolkit/rules/presence'
import { plainOfferFields, type Offer, type OfferRecord } from './types'

/** An offer as the server sends it, as a plain record. Null without its product, of which its page is mostly made. */
export function readOffer(record: Partial<OfferRecord>): Offer | null {
  const { productDetail, sellerProfile, BuyerProfile } = record
  const product = productDetail && readProductDetails(productDetail)
  if (!product) return null
  const plain = givenTexts(record, plainOfferFields)
  const follow = record.follow ?? sellerProfile?.follow ?? '0'
  const detail = record.door_to_door_detail
  const order_id = detail ? givenText(detail.order_id) : ''
  return {
    ...plain,
    home_delivery: homeDeliveryOf(plain),
    order_id: order_id === '0' ? '' : order_id,
    product,
    buyer: BuyerProfile ? readSeller(BuyerProfile) : null,
    seller: sellerProfile ? readSeller({ ...sellerProfile, follow }) : null,
    vendor_id: parseJSONSafely<{ vendor_id: string }>(record.pickup_address)?.vendor_id,
    delivery: readDoorToDoor(detail),
  }
}
