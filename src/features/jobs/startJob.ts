import type { AppDispatch } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { resetData } from './jobFormSlice'

/** The one way to begin a new job: nothing stays of an earlier one, or of an edit that was left. */
export const startJob = (navigation: Opener) => (dispatch: AppDispatch) => {
  resetData(dispatch)
  navigation.navigate('FindJob')
}
