import type { AppDispatch } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { discardAd } from './addProductSlice'

/** The one way to begin a new listing: nothing stays of an earlier one, or of an edit that was left. */
export const startListing = (navigation: Opener) => (dispatch: AppDispatch) => {
  dispatch(discardAd())
  navigation.navigate('addDetail1')
}
