import type { Outcome } from '../api/answer'
import { authApi } from '../api/endpoints'
import { post } from '../api/post'
import type { AppThunk } from '../store/state'
import type { UserRecord } from '../types'
import { readUser } from './readUser'
import { updateUserData } from './userSlice'

/** Whoever is logged in stays so until somebody else is. An answer that a newer login or a logout has overtaken is a failure. */
const loggingIn =
  <Fields>(ask: (fields: Fields) => Promise<Outcome<UserRecord>>) =>
  (fields: Fields): AppThunk<Outcome<UserRecord>> =>
  async (dispatch) => {
    const outcome = await ask(fields)
    if (outcome.ok && outcome.data) dispatch(updateUserData(outcome.data))
    return outcome
  }

export const userLogin = loggingIn(post(authApi.LOGIN, { repeats: false, logsIn: true, read: readUser }))
export const userRegister = loggingIn(post(authApi.REGISTER, { logsIn: true, repeats: true, read: readUser }))
