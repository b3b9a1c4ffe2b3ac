import { asStart } from '@/core/store/drafts'
import type { AppThunk } from '@/core/store/state'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { fillFlow } from '@/navigation/fillFlow'
import { changePurchase } from './buyNowSlice'

const orderType = ORDER_TYPE.SHIPPING

/** Begins to buy one shipped piece, or goes on where the buyer has left off. */
const begin =
  (product_id: string): AppThunk<boolean> =>
  async (dispatch) => {
    dispatch(asStart(changePurchase({ product_id, orderType })))
    return true
  }

/** Opens the checkout for one shipped piece, past the buy step. */
export const checkOutDirectly =
  (product_id: string): AppThunk =>
  async (dispatch) => {
    const open = await dispatch(fillFlow('confirmOrderScreen', { product_id, orderType }, begin(product_id)))
    open?.()
  }
