import type { Outcome } from '@/core/api/answer'
import type { AppThunk } from '@/core/store/state'
import { parseJSONList } from '@/toolkit/rules/json'
import { productDetails } from './productDetails'
import { productKind } from './productKind'
import { setStatusToGiven } from './requests'
import type { OwnersStatus } from './rules/ownerActions'
import type { ProductVariant, RestockedVariant } from './types'

/** The title and text of the question whether to mark a listing available. */
export const availableAgain = ['Mark Available', 'Mark this listing as available for sale again ?'] as const

/** Changes the status of the user's own listing. Its page and its tiles follow as soon as the server has agreed. */
export const changeStatus =
  (product_id: string, status: OwnersStatus, restocked?: readonly RestockedVariant[]): AppThunk<Outcome<unknown>> =>
  async (dispatch) => {
    const outcome = await setStatusToGiven(product_id, status, restocked)
    if (outcome.ok && outcome.data) {
      const { product_status, quantity, new_variants } = outcome.data
      const variants = parseJSONList<ProductVariant>(new_variants)
      dispatch(productKind.changed(product_id, { product_status, quantity, variants }))
    }
    // A buyer has bought or given back the last piece meanwhile. The menu then offers what can be done now.
    else if (outcome.sent && !outcome.failure) await dispatch(productDetails.ask(product_id))
    return outcome
  }
