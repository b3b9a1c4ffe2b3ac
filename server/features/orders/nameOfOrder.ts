import { deliveryName } from '@/features/onDemandDelivery/rules/bookingRules'
import type { Database } from '../../storage/database'
import type { StoredOrder } from './orders'

/** What lists, notices and payments call an order or an offer. */
export const nameOfOrder = (db: Database, { product_id }: Pick<StoredOrder, 'product_id'>) =>
  db.get<{ name: string }>('SELECT name FROM product WHERE product_id = ?', product_id)?.name ?? deliveryName

/** What the console calls it, with its number. */
export const titleOfOrder = (db: Database, order: StoredOrder) => `${order.order_no} · ${nameOfOrder(db, order)}`
