import { readProductDetails } from '@/features/product/readProduct'
import type { Database } from '../../storage/database'
import { productRecord, visibleProduct } from '../product/productRecord'

/** A listing just as the buyer's checkout has it, so that the same rules give the same price. */
export const productForBuyer = (db: Database, product_id: string, buyer_id: string) =>
  readProductDetails(productRecord(db, visibleProduct(db, product_id, buyer_id), buyer_id))!
