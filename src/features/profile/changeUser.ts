import { updateUserData } from '@/core/session/userSlice'
import type { AppThunk } from '@/core/store/state'
import type { UserRecord } from '@/core/types'

/** Keeps what a write has changed in the record of the user, which is all that the profile draws from. */
export const changeUser =
  (changes: Partial<UserRecord>): AppThunk =>
  async (dispatch, getState) => {
    const user = getState().user.userData
    if (user) dispatch(updateUserData({ ...user, ...changes }))
  }
