import { authApi } from '../api/endpoints'
import { post } from '../api/post'
import { noReason } from '../api/requestProblems'
import { readUser } from './readUser'

/** Reads the current record of the user who is logged in. */
export const getUserProfile = post(authApi.GET_PROFILE, { defaultMessage: noReason, read: readUser })
