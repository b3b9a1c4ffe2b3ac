import type { AppDispatch } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { resetData } from './form/eventFormSlice'

/** The one way to begin a new event: nothing stays of an earlier one, or of an edit that was left. */
export const startEvent = (navigation: Opener) => (dispatch: AppDispatch) => {
  resetData(dispatch)
  navigation.navigate('CreateEventPage')
}
