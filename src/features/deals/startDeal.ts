import type { AppDispatch } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { resetData } from './form/dealFormSlice'

/** The one way to begin a new deal: nothing stays of an earlier one, or of an edit that was left. */
export const startDeal = (navigation: Opener) => (dispatch: AppDispatch) => {
  resetData(dispatch)
  navigation.navigate('CreateDeals')
}
