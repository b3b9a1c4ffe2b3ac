import type { AppDispatch } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { resetData } from './communityFormSlice'

/** The one way to begin a new community: nothing stays of an earlier one, or of an edit that was left. */
export const startCommunity = (navigation: Opener) => (dispatch: AppDispatch) => {
  resetData(dispatch)
  navigation.navigate('CommunityCategory')
}
