import type { Database } from '../../storage/database'
import { productRecord, visibleProduct } from '../product/productRecord'

/** A listing as its own seller is told it. */
export const sellersRecord = (db: Database, product_id: string, sellerId: string) =>
  productRecord(db, visibleProduct(db, product_id, sellerId), sellerId)
