import { authApi } from '../api/endpoints'
import { post } from '../api/post'
import type { UserRecord } from '../types'

/** Reads the current record of the user who is logged in. */
export const getUserProfile = post<UserRecord>(authApi.GET_PROFILE)
