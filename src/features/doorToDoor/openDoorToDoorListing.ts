import { underLoader } from '@/core/signals/underLoader'
import type { AppThunk } from '@/core/store/state'
import { changeDraft } from '@/features/listing/addProductSlice'
import { editListing } from '@/features/listing/editListing'
import type { Opener } from '@/navigation/routes'

/** Opens the delivery settings of one of the user's listings, unless it can't be edited. */
export const openDoorToDoorListing =
  (product_id: string, navigation: Opener): AppThunk =>
  async (dispatch) => {
    if (!(await underLoader(dispatch(editListing(product_id))))) return
    dispatch(changeDraft({ productVicinoraD2DSwitch: true }))
    navigation.navigate('VicinoraDoorToDoorListing', { product_id })
  }
