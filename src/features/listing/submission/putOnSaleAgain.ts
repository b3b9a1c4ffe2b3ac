import type { Outcome } from '@/core/api/answer'
import type { AppThunk } from '@/core/store/state'
import { changeStatus } from '@/features/product/changeStatus'
import { productSetStatus } from '@/features/product/rules/productStatus'
import { stockLeft } from '@/features/product/rules/stock'
import { readVariants } from '@/features/product/rules/variants'

/** For an edit during which the last piece was sold. One piece is for sale then, or one of each combination that has none. */
export const putOnSaleAgain = (): AppThunk<Outcome<unknown>> => async (dispatch, getState) => {
  const record = getState().addProduct.edit_product_data!
  const variants = readVariants(record).map((one) => (stockLeft(one) ? one : { ...one, quantity: '1' }))
  const { MarkedAvailable } = productSetStatus
  return dispatch(changeStatus(record.product_id, MarkedAvailable, variants.length ? variants : undefined))
}
