/** A home delivery that is added to an order which was placed for pick-up. */
import { ORDER_STATUS_NAME as status, REFUND_STATUS } from '@/features/orderRecord/rules/orderCodes'
import type { Order } from '@/features/orderRecord/types'
import { homeDeliveryPrice } from '@/features/product/rules/deliveryMethods'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import type { ProductDetails, VendorRecord } from '@/features/product/types'
import { amountOf, plusTax, twoDecimals } from '@/toolkit/rules/money'
import type { HomeDeliveryDraft } from '../types'

const notYetCollected: string[] = [status.PENDING_IN_AIR, status.PENDING_DROPOFF, status.PENDING_PICKUP]

type Truck = Pick<ProductDetails, 'goesByTruck' | 'delivery_price'>

interface PickUp
  extends
    Pick<Order, 'order_type' | 'order_status' | 'refund_status' | 'home_delivery'>,
    Record<`home_delivery_${'name' | 'location' | 'zipcode'}`, string | null> {
  vendor?: Pick<VendorRecord, 'delivery_allowed'> | null
  product?: Truck | null
}

/** Then the shops' charge applies, or at least says whether the delivery is free. */
export const shopDelivers = ({ vendor }: Pick<PickUp, 'vendor'>) => vendor?.delivery_allowed === '1'

export const mayAddDelivery = (order: PickUp) =>
  order.order_type === ORDER_TYPE.PICKUP &&
  notYetCollected.includes(order.order_status) &&
  order.refund_status === REFUND_STATUS.NO_REFUND &&
  ![order.home_delivery, order.home_delivery_name, order.home_delivery_location, order.home_delivery_zipcode].some(
    Boolean,
  ) &&
  (shopDelivers(order) || !!order.product?.goesByTruck)

/** Its charge before tax. Where `shopDelivers`, and for free, a truck is free too. */
export const addedDeliveryAmount = (product: Truck | null | undefined, shopsCharge: string) =>
  shopsCharge === '0' ? '0' : homeDeliveryPrice(product, shopsCharge)

type Priced = Pick<HomeDeliveryDraft, 'deliveryAmount' | 'tax'>

export const isFree = ({ deliveryAmount }: Pick<Priced, 'deliveryAmount'>) => deliveryAmount === '0'

export const amountToPay = ({ deliveryAmount, tax }: Priced) => twoDecimals(plusTax(amountOf(deliveryAmount), { tax }))
