import type { AppThunk } from '@/core/store/state'
import { doorToDoorFields } from '@/features/listing/doorToDoorFields'
import { productKind } from '@/features/product/productKind'
import { updateVicinoraD2DListing } from './requests'

/** Saves the draft's pick-up with a listed product. Gives whether that worked. */
export const saveSettings =
  (product_id: string): AppThunk<boolean> =>
  async (dispatch, getState) => {
    const fields = doorToDoorFields(getState().addProduct)
    const { ok } = await updateVicinoraD2DListing({ product_id, vicinora_d_to_d: '1', ...fields })
    // Its page and its rows tell the ways of delivery, and load again.
    if (ok) dispatch(productKind.created())
    return ok
  }
