import type { Outcome } from '../api/answer'
import type { AppThunk } from '../store/state'
import type { UserRecord } from '../types'
import { getUserProfile } from './getUserProfile'
import { updateUserData } from './userSlice'

/** Reads the user's record anew and keeps it, so that all that depends on it follows. */
export const refreshUser = (): AppThunk<Outcome<UserRecord>> => async (dispatch) => {
  const outcome = await getUserProfile()
  if (outcome.ok && outcome.data) dispatch(updateUserData(outcome.data))
  return outcome
}
