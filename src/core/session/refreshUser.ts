import type { Outcome } from '../api/answer'
import { authApi } from '../api/endpoints'
import { post } from '../api/post'
import type { AppThunk } from '../store/state'
import type { UserRecord } from '../types'
import { getUserProfile } from './getUserProfile'
import { readUser } from './readUser'
import { updateUserData } from './userSlice'

const readUnasked = post(authApi.GET_PROFILE, { background: true, read: readUser })

/** Reads the user's record anew and keeps it, so that all that depends on it follows. */
export const refreshUser =
  ({ background }: { background?: boolean } = {}): AppThunk<Outcome<UserRecord>> =>
  async (dispatch, getState) => {
    const before = getState().user.userData
    const outcome = await (background ? readUnasked() : getUserProfile())
    // An answer that crosses a change may not include it.
    if (outcome.ok && getState().user.userData !== before) return dispatch(refreshUser({ background }))
    // The same record again would only draw every screen anew.
    const isNews = JSON.stringify(outcome.data) !== JSON.stringify(getState().user.userData)
    if (outcome.ok && outcome.data && isNews) dispatch(updateUserData(outcome.data))
    return outcome
  }
