import type { Lines } from '@/features/orderRecord/moneyLines'
import { readOrder } from '@/features/orderRecord/readOrder'
import type { Order, OrderRecord } from '@/features/orderRecord/types'
import type { ProductRecord } from '@/features/product/types'
import { dollars } from '@/toolkit/rules/money'

type Fields = Partial<Record<keyof OrderRecord, unknown>>

const productDetail = { product_id: '1', phase: '2.0', dropoff_fee: '2.50' } as ProductRecord

const orderOf = (usual: Fields) => (fields?: Fields) =>
  readOrder({
    order_id: '9',
    order_status: '1',
    refund_status: '0',
    comm_type: 'percentage',
    comm_per: '10',
    productDetail,
    ...usual,
    ...fields,
  } as OrderRecord) as Order

export const pickUpOrder = orderOf({
  order_type: '2',
  item_cost: '12.50',
  quantity: '2',
  pickup_fee: '1.99',
  total_cost: '26.99',
  tax: '7',
  tax_amount: '1.89',
  pay_amount: '28.88',
})

export const shippedOrder = orderOf({
  order_type: '1',
  item_cost: '20.00',
  quantity: '2',
  promocode: 'TEN',
  discount_amount: '4.00',
  shipping_charge: '8.00',
  total_cost: '44.00',
  tax: '7',
  tax_amount: '3.08',
  pay_amount: '47.08',
})

export const driver = { id: '4', d2d_miles: '3.2', d2d_delivery_charge: '18.40' }

export const doorToDoorOrder = orderOf({
  order_type: '3',
  home_delivery: '5',
  item_cost: '25.00',
  quantity: '3',
  total_cost: '75.00',
  tax: '8.25',
  tax_amount: '7.71',
  pay_amount: '101.11',
  door_to_door_detail: driver,
})

/** Lines as they read on the screen. */
export const read = (lines: Lines) =>
  lines.flatMap((line) => {
    if (!line || 'note' in line) return []
    return `${line.label} ${'amount' in line ? dollars(line.amount) : line.value}`
  })
