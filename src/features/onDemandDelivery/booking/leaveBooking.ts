import { alert } from '@/core/signals/overlays'
import type { AppDispatch, AppState } from '@/core/store/state'
import { RootNavigation } from '@/navigation/RootNavigation'
import { clearODD } from '../bookingSlice'

const leave = (_: AppDispatch, getState: () => AppState) => RootNavigation.endFlow(getState().window.form)

function discard(dispatch: AppDispatch) {
  dispatch(leave)
  dispatch(clearODD())
}

export const askToSave = (dispatch: AppDispatch) =>
  alert(
    'Save/Discard',
    'Do you want save details for later ?',
    [
      { text: 'SAVE', onClick: () => dispatch(leave) },
      { text: 'DISCARD', onClick: () => discard(dispatch) },
    ],
    true,
  )

export const askToExit = (dispatch: AppDispatch) =>
  alert('Exit Checkout', "You'll lose all progress you've made so far.", [
    { text: 'Exit', onClick: () => discard(dispatch) },
    { text: 'Cancel' },
  ])
