import { apiCancelAll } from '@/core/apiCall'
import { ListenerNames } from '@/core/channels'
import { emit } from '@/core/eventBus'
import { endSession, goToLogin } from '@/core/session'
import type { AppDispatch } from '@/core/state'

/** Ends the login and offers a new one over the tabs. Lists still on their way belong to nobody any more. */
export const logOut = () => (dispatch: AppDispatch) => {
  dispatch(apiCancelAll())
  dispatch(endSession())
  emit(ListenerNames.SESSION.GO_HOME)
  goToLogin()
}
