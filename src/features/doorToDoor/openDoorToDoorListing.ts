import { readUnderLoader } from '@/core/signals/underLoader'
import type { AppThunk } from '@/core/store/state'
import { changeDraft } from '@/features/listing/addProductSlice'
import { editListing } from '@/features/listing/editListing'
import { fillFlow } from '@/navigation/fillFlow'

const switchOn =
  (product_id: string): AppThunk<boolean> =>
  async (dispatch) => {
    if (!(await dispatch(editListing(product_id)))) return false
    dispatch(changeDraft({ productVicinoraD2DSwitch: true }))
    return true
  }

/** Opens the delivery settings of one of the user's listings, unless it can't be edited. */
export const openDoorToDoorListing =
  (product_id: string): AppThunk =>
  async (dispatch) => {
    const open = await readUnderLoader(() =>
      dispatch(fillFlow('VicinoraDoorToDoorListing', { product_id }, switchOn(product_id))),
    )
    open?.()
  }
