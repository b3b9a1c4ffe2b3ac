import type { Outcome } from '@/core/api/answer'
import type { AppThunk } from '@/core/store/state'
import { products } from './products'
import { setStatusToGiven } from './requests'
import type { OwnersStatus } from './rules/ownerActions'

/** Changes the status of the user's own listing. Its page and its tiles follow as soon as the server has agreed. */
export const changeStatus =
  (product_id: string, status: OwnersStatus): AppThunk<Outcome<unknown>> =>
  async (dispatch) => {
    const outcome = await setStatusToGiven(product_id, status)
    if (outcome.ok && outcome.data) {
      const { product_status, quantity } = outcome.data
      dispatch(products.changed(product_id, { product_status, quantity }))
    }
    return outcome
  }
