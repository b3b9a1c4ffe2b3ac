import { authApi } from './endpoints'
import { post } from './post'
import type { UserRecord } from './types'

/** Reads the current record of the user who is logged in. */
export const getUserProfile = post<UserRecord>(authApi.GET_PROFILE)
