import type { AppThunk } from '@/core/store/state'
import { doorToDoorFields } from '@/features/listing/doorToDoorFields'
import { takeNews } from '@/features/listing/newsFor'
import { productKind } from '@/features/product/productKind'
import { updateVicinoraD2DListing } from './requests'

/** Saves the draft's pick-up with a listed product. Gives whether that worked. */
export const saveSettings =
  (product_id: string): AppThunk<boolean> =>
  async (dispatch) => {
    const { data: draft } = await dispatch(takeNews())
    if (!draft) return false
    const { ok } = await updateVicinoraD2DListing({ product_id, vicinora_d_to_d: '1', ...doorToDoorFields(draft) })
    // Its page and its rows tell the ways of delivery, and load again.
    if (ok) dispatch(productKind.created())
    return ok
  }
