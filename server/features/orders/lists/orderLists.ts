/*
 * Answers the two lists of orders a signed-in user can ask for, what they have bought and what
 * they have sold. Both endpoints share one query, which differs only in the party column that must
 * hold the user's id, and `underFilter` supplies the condition for the chosen filter. Each row
 * then becomes a listed record, and gets the attempt id that belongs to this user and this order.
 */
import { OrdersApi, productApi } from '@/core/api/endpoints'
import { deliveryName } from '@/features/onDemandDelivery/rules/bookingRules'
import { ORDER_FILTER_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { isOnDemand } from '@/features/orderRecord/rules/orderStatus'
import { readMarkers } from '@/features/orderRecord/rules/reviewMarkers'
import type { Role } from '@/features/orderRecord/types'
import type { ListedOrder } from '@/features/orders/hub/types'
import { pick } from '@/toolkit/rules/pick'
import { amountText } from '../../../api/amountText'
import { signedIn } from '../../../api/endpoints'
import { choice } from '../../../api/fields'
import { productPhotos } from '../../../photos'
import type { Database } from '../../../storage/database'
import { mediaFields } from '../../content/media'
import { attemptOf } from '../../payments/paying'
import type { StoredOrder } from '../orders'
import { underFilter } from './underFilter'

/**
 * The left join leaves these columns null for an order without a product, so `listedOrder` needs a
 * fallback for each of them.
 */
type Row = StoredOrder & Record<'product_name' | 'media' | 'video_thumbs', string | null>

/** An on-demand delivery has no product to show. */
const onDemandMedia = JSON.stringify(productPhotos['moving-boxes'].files)

function listedOrder(row: Row): ListedOrder {
  const { path_images, video_thumb } = mediaFields(row.media ?? onDemandMedia, row.video_thumbs ?? '[]')
  return {
    ...readMarkers(row),
    ...pick(row, 'order_id', 'order_no', 'order_type', 'order_status', 'home_delivery'),
    pay_amount: amountText(row.pay_amount),
    product_id: row.product_id ?? '',
    buyer_id: row.buyer_id,
    seller_id: row.seller_id ?? '',
    create_at: row.create_at,
    product_name: row.product_name ?? deliveryName,
    image: path_images[0] ?? '',
    product_image: path_images.slice(0, 1),
    video_thumb,
    on_demand_delivery: isOnDemand(row) ? '1' : '0',
    delivery_order_id: isOnDemand(row) ? row.order_id : '',
  }
}

function ordersOf(db: Database, role: Role, user_id: string, filter: string) {
  // The first item is SQL text and the rest are the values for its placeholders. They are bound
  // after the user id, because the condition stands after it in the query.
  const [isShown, ...values] = underFilter(filter)
  // A column name can't be bound as a value, so the role is written into the text. That is
  // acceptable only because it is one of the two words the endpoints below pass, and never comes
  // from a request. The `rowid` settles the order of rows with the same `create_at`.
  const rows = db.all<Row>(
    `SELECT order_id, order_no, order_type, order_status, home_delivery, pay_amount, product_id, buyer_id, seller_id,
       create_at, buyer_review, seller_review, buyer_tip_status, seller_tip_status,
       product.name AS product_name, media, video_thumbs
     FROM orders LEFT JOIN product USING (product_id)
     WHERE ${role}_id = ? AND ${isShown} ORDER BY create_at DESC, orders.rowid DESC`,
    user_id,
    ...values,
  )
  return rows.map((row) => ({ ...listedOrder(row), attempt_id: attemptOf(db, user_id, row.order_id) }))
}

const filtered = { filter: choice(...Object.values(ORDER_FILTER_STATUS)).or('') }

export const orderListEndpoints = [
  signedIn(productApi.USER_BUY_PRODUCTS, filtered, ({ db, fields, user }) =>
    ordersOf(db, 'buyer', user.user_id, fields.filter),
  ),
  signedIn(OrdersApi.SELLER_ORDERS, filtered, ({ db, fields, user }) =>
    ordersOf(db, 'seller', user.user_id, fields.filter),
  ),
]
