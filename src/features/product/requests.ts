import { productApi } from '@/core/endpoints'
import { post } from '@/core/post'
import { constTypes } from '@/toolkit/vocabulary'

const updateStatus = post<unknown>(productApi.UPDATE_PRODUCT_STATUS)

/** Puts a listing in another state. One that is for sale again has a stock again: one piece, or that of its variants. */
export function setStatusToGiven(product_id: string, product_status: string, variants?: readonly object[]) {
  if (product_status !== constTypes.productSetStatus.MarkedAvailable)
    return updateStatus({ product_id, product_status })
  const stock = variants ? { variant: '1', update_variants: JSON.stringify(variants) } : { quantity: '1' }
  return updateStatus({ product_id, product_status, ...stock })
}

/** Its caller tells of the outcome. */
export const deleteListing = post<unknown>(productApi.DELETE_PRODUCT, { quiet: true })
