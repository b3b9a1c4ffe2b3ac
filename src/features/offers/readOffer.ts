import { readDoorToDoor } from '@/features/delivery/rules/readDoorToDoor'
import { readSeller } from '@/features/people/readSeller'
import { readProductDetails } from '@/features/product/readProduct'
import { parseJSONSafely } from '@/toolkit/rules/json'
import { givenTexts } from '@/toolkit/rules/presence'
import { plainOfferFields, type Offer, type OfferRecord } from './types'

/** An offer as the server sends it, as a plain record. Null without its product, of which its page is mostly made. */
export function readOffer(record: Partial<OfferRecord>): Offer | null {
  const { productDetail, sellerProfile, BuyerProfile } = record
  const product = productDetail && readProductDetails(productDetail)
  if (!product) return null
  return {
    ...givenTexts(record, plainOfferFields),
    product,
    buyer: BuyerProfile ? readSeller(BuyerProfile) : null,
    seller: sellerProfile ? readSeller(sellerProfile) : null,
    vendor_id: parseJSONSafely<{ vendor_id: string }>(record.pickup_address)?.vendor_id,
    delivery: readDoorToDoor(record.door_to_door_detail),
  }
}
