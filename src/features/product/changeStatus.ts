import type { Outcome } from '@/core/api/answer'
import type { AppThunk } from '@/core/store/state'
import { pick } from '@/toolkit/rules/pick'
import { productDetails } from './productDetails'
import { productKind } from './productKind'
import { setStatusToGiven } from './requests'
import type { OwnersStatus } from './rules/ownerActions'
import type { RestockedVariant } from './types'

/** The title and text of the question whether to mark a listing available. */
export const availableAgain = ['Mark Available', 'Mark this listing as available for sale again ?'] as const

/** Changes the status of the user's own listing. Its page and its tiles follow as soon as the server has agreed. */
export const changeStatus =
  (product_id: string, status: OwnersStatus, restocked?: readonly RestockedVariant[]): AppThunk<Outcome<unknown>> =>
  async (dispatch) => {
    const outcome = await setStatusToGiven(product_id, status, restocked)
    if (!outcome.sent || outcome.failure) return outcome
    // The listing alone tells what it is now. A buyer may have bought or given back the last piece meanwhile.
    const { data } = await dispatch(productDetails.ask(product_id))
    const state = data && pick(data, 'product_status', 'quantity', 'variants')
    // What was lost loads again by itself.
    dispatch(state ? productKind.changed(product_id, state) : productKind.created())
    return outcome
  }
