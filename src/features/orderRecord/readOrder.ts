import { readDoorToDoor } from '@/features/delivery/rules/readDoorToDoor'
import { readSeller } from '@/features/people/readSeller'
import { readProductDetails } from '@/features/product/readProduct'
import { readVarient } from '@/features/product/rules/variants'
import type { VendorRecord } from '@/features/product/types'
import { parseJSONSafely } from '@/toolkit/rules/json'
import { givenText, givenTexts } from '@/toolkit/rules/presence'
import { readMarkers } from './rules/reviewMarkers'
import { plainOrderFields, type Order, type OrderRecord } from './types'

/** An order as a write has been answered with it, which may leave out its product and the parties. */
export const changedOrder = (record: Partial<OrderRecord>, before: Order): Order | null => {
  const now = readOrder(record)
  const { product, buyer, seller } = before
  return now && { ...now, product: now.product ?? product, buyer: now.buyer ?? buyer, seller: now.seller ?? seller }
}

const listOf = <Row>(value: Row[] | undefined) => (Array.isArray(value) ? value : [])

/** An order as the server sends it, as a plain record. Null if it has no id. */
export function readOrder(record: Partial<OrderRecord>): Order | null {
  if (!record.order_id) return null
  const { productDetail, sellerProfile, BuyerProfile } = record
  const plain = givenTexts(record, plainOrderFields)
  const vendor = parseJSONSafely<VendorRecord>(record.pickup_address)
  return {
    ...plain,
    ...readMarkers(record),
    home_delivery: homeDeliveryOf(plain),
    product: productDetail ? readProductDetails(productDetail) : null,
    buyer: BuyerProfile ? readSeller(BuyerProfile) : null,
    seller: sellerProfile ? readSeller(sellerProfile) : null,
    vendor: vendor?.vendor_id ? (vendor as VendorRecord) : null,
    varient: givenText(record.varient),
    variantFields: readVarient(record.varient).fields,
    door_to_door_detail: record.door_to_door_detail ? readDoorToDoor(record.door_to_door_detail) : null,
    driver: record.driverDetail || null,
    orderLog: listOf(record.orderLog),
    refundDetail: listOf(record.refundDetail),
  }
}

/** How an order or offer is brought to its buyer. Empty if it isn't, for which some records have a zero. */
export const homeDeliveryOf = ({ home_delivery }: { home_delivery: string }) =>
  home_delivery === '0' ? '' : home_delivery
