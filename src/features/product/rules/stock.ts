import type { Product } from '../types'
import { productSetStatus } from './productStatus'

const { Approved, MarkedAvailable, Sold, MarkedSold } = productSetStatus

interface Stocked {
  quantity: string
  variants?: readonly Stocked[]
}

/** How many pieces are left of a product, in all its combinations, or of one combination. Uncounted, there is one. */
export function stockLeft({ quantity, variants = [] }: Stocked): number {
  if (variants.length) return variants.reduce((sum, variant) => sum + stockLeft(variant), 0)
  const count = parseInt(quantity, 10)
  return count >= 0 ? count : 1
}

type WithStatus = Pick<Product, 'product_status'>

/** Approved, and neither promised to somebody nor sold. Says nothing of the stock. */
export const isForSale = ({ product_status }: WithStatus) =>
  product_status === Approved || product_status === MarkedAvailable

export const isSold = ({ product_status }: WithStatus) => product_status === Sold || product_status === MarkedSold

/** Whether a list marks it as gone. A row that tells neither state nor stock counts as available. */
export const isSoldOut = (product: WithStatus & Stocked) => isSold(product) || stockLeft(product) === 0

/** What buying and offering need, on every road. */
export const canBeBought = (product: WithStatus & Stocked) => isForSale(product) && stockLeft(product) > 0
