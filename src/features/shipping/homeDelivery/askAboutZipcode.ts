import { getCityAndState } from '@/features/accounts/requests'
import type { ZipcodePlace } from '@/features/accounts/types'
import type { Order } from '@/features/orderRecord/types'
import { homeDelivery } from '@/features/product/rules/deliveryMethods'
import type { ProductDetails, VendorRecord } from '@/features/product/types'
import { verifyZipcodeFromVendor } from '../requests'
import type { ServingShops } from '../types'

/** What shall be brought home: a product that is being bought, or that of an order. */
export interface Goods {
  product: ProductDetails
  order?: Order
}

export type Service =
  | { is: 'served'; place: ZipcodePlace; vendor?: VendorRecord }
  | { is: 'notServed' }
  /** No answer came, which says nothing about the zip code. */
  | { is: 'unknown' }

const goesByTruck = ({ product }: Goods) => homeDelivery(product)?.by === 'truck'

function shopsToAsk(goods: Goods) {
  if (goesByTruck(goods)) return { vendor_id: '', multiple: '2' as const }
  if (goods.order) return { vendor_id: goods.order.vendor?.vendor_id ?? '' }
  const vendors = homeDelivery(goods.product)?.vendors ?? []
  return { vendor_id: vendors.map(({ vendor_id }) => vendor_id).join(','), multiple: '1' as const }
}

/** Who delivers after a yes. Null if the answer names nobody who could: a purchase needs one of the product's shops. */
function deliverer(answer: ServingShops | null, goods: Goods): { vendor?: VendorRecord } | null {
  // An order has its shop: there the yes is enough.
  if (goods.order && !goesByTruck(goods)) return {}
  if (!answer) return null
  if (Array.isArray(answer)) return goesByTruck(goods) && answer[0]?.vendor_id ? { vendor: answer[0] } : null
  const [named] = answer.vendor_id ?? []
  if (!named) return {}
  const vendor = goods.product.vendors.find(({ vendor_id }) => String(vendor_id) === named)
  return vendor ? { vendor } : null
}

/** What a purchase keeps of the shop that brings it. */
export const broughtBy = (vendor: VendorRecord | undefined) => ({
  pickUpLocation: vendor ? [vendor.vendor_id] : [],
  pickUpLocationFull: vendor ?? null,
  tax: vendor?.sales_tax ?? '',
})

/** Whether these goods can be brought to a zip code, and by which shop. */
export async function askAboutZipcode(zipcode: string, goods: Goods): Promise<Service> {
  const shops = await verifyZipcodeFromVendor({ zipcode, ...shopsToAsk(goods) })
  if (shops.failure) return { is: 'unknown' }
  const chosen = shops.ok && deliverer(shops.data, goods)
  if (!chosen) return { is: 'notServed' }

  const { ok, failure, data: place } = await getCityAndState({ zipcode })
  if (failure) return { is: 'unknown' }
  return ok && place ? { is: 'served', place, ...chosen } : { is: 'notServed' }
}
