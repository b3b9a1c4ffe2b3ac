import { authApi } from './endpoints'
import { post } from './post'
import type { UserRecord } from './types'

/** The record of the person who is logged in, as it stands now. */
export const getUserProfile = post<UserRecord>(authApi.GET_PROFILE)
