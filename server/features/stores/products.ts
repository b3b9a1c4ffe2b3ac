import { productApi } from '@/core/api/endpoints'
import { anyone } from '../../api/endpoints'
import { id, page } from '../../api/fields'
import { visibleTo } from '../content/canSee'
import { vendorRecords } from '../delivery/vendors'
import { productRow, type StoredProduct } from '../product/products'

const pageSize = 30

/** All that a seller has listed, the newest first. What has been sold stays, as it shows what they sell. */
export const sellerProductsEndpoint = anyone(
  productApi.SELLER_PRODUCT_LIST,
  { seller_id: id, page },
  ({ db, fields: { seller_id, page }, user }) => {
    const [isSeen, ...values] = visibleTo('product', user?.user_id)
    const found = db.all<StoredProduct>(
      `SELECT * FROM product WHERE user_id = ? AND ${isSeen}
       ORDER BY created_at DESC, product_id LIMIT ${pageSize} OFFSET ?`,
      seller_id,
      ...values,
      (page - 1) * pageSize,
    )
    const vendors = vendorRecords(db)
    return found.map((product) => productRow(product, vendors))
  },
)
