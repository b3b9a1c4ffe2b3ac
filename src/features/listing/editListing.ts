import { toast } from '@/core/signals/overlays'
import type { AppThunk } from '@/core/store/state'
import { mediaToEdit } from '@/features/content/itemMedia'
import { refusals } from '@/features/product/rules/refusals'
import { isSold } from '@/features/product/rules/stock'
import { fillDraft } from './addProductSlice'
import { askForListing } from './edit/askForListing'
import { draftOf } from './edit/draftOf'

/** Makes one of the user's listings the draft, for every way to edit it. Gives false, and has said why, if it can't be edited. */
export const editListing =
  (product_id: string): AppThunk<boolean> =>
  async (dispatch, getState) => {
    const { outcome, categoryOf } = await askForListing(product_id)
    if (!outcome.ok) return false

    const record = outcome.data
    const category = record && categoryOf(record)
    if (!record || !category || record.user_id !== getState().user.userData?.user_id) {
      toast('This listing can’t be edited.')
      return false
    }
    if (isSold(record)) {
      toast(refusals.editingSold)
      return false
    }
    dispatch(fillDraft(draftOf(record, dispatch(mediaToEdit('product', product_id, record)), category)))
    return true
  }
