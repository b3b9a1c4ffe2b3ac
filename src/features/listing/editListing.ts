import { toast } from '@/core/signals/overlays'
import type { AppThunk } from '@/core/store/state'
import { mediaToEdit } from '@/features/content/itemMedia'
import { getProductDetails } from '@/features/product/requests'
import { refusals } from '@/features/product/rules/refusals'
import { isSold } from '@/features/product/rules/stock'
import { fillDraft } from './addProductSlice'
import { getCategories } from './categories/requests'
import { draftOf } from './edit/draftOf'

/** Makes one of the user's listings the draft, for every way to edit it. Gives false, and has said why, if it can't be edited. */
export const editListing =
  (product_id: string): AppThunk<boolean> =>
  async (dispatch, getState) => {
    const [product, categories] = await Promise.all([
      getProductDetails({ product_id }),
      getCategories({ without_access_token: '1' }),
    ])
    if (!product.ok || !categories.ok) return false

    const record = product.data
    const category = categories.data?.find(({ category_id }) => category_id === record?.category_id)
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
