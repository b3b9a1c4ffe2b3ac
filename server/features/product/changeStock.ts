import { productSetStatus } from '@/features/product/rules/productStatus'
import { isForSale, stockLeft } from '@/features/product/rules/stock'
import { shelfOf } from '@/features/product/rules/variants'
import { refuse } from '../../api/answers'
import type { Database } from '../../storage/database'
import { findProduct, updateProduct, type Product } from './products'

const { Approved, Sold } = productSetStatus

/** Some pieces of one product, as an order names them. */
export interface Pieces {
  product_id: string | null
  varient: string
  quantity: number
}

export const notEnoughLeft = (left: number) => refuse(left ? `Only ${left} left in stock.` : 'Product sold out.')

const totalOf = ({ quantity, new_variants }: Product) => stockLeft({ quantity, variants: new_variants })

/** Takes an order's pieces out of the stock, or refuses. A listing with nothing left is sold out. */
export function takeStock(db: Database, { product_id, varient, quantity }: Pieces) {
  const product = findProduct(db, product_id ?? '')
  const shelf = product && shelfOf(product, product.new_variants, varient)
  const left = shelf ? stockLeft(shelf) : 0
  if (!shelf || left < quantity) throw notEnoughLeft(left)
  shelf.quantity = String(left - quantity)
  updateProduct(db, product, totalOf(product) === 0 && isForSale(product) ? { product_status: Sold } : {})
}

/** Puts cancelled pieces back. A listing that had sold out is for sale again; one that its seller has closed is not. */
export function returnStock(db: Database, { product_id, varient, quantity }: Pieces) {
  const product = findProduct(db, product_id ?? '')
  const shelf = product && shelfOf(product, product.new_variants, varient)
  if (!shelf || !quantity) return
  shelf.quantity = String(stockLeft(shelf) + quantity)
  updateProduct(db, product, product.product_status === Sold ? { product_status: Approved } : {})
}
