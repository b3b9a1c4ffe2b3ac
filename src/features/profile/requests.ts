import { authApi } from '@/core/api/endpoints'
import type { FilePart } from '@/core/api/fields'
import { post } from '@/core/api/post'
import type { UserRecord } from '@/core/types'
import { filePart, type NewMedia } from '@/toolkit/upload/mediaFields'
import type { SocialPages } from './types'

/** The initial values of the profile form. */
export const getUserProfileUsingId = post<UserRecord>(authApi.GET_PROFILE, { ungated: true })

const editProfileImage = post<UserRecord, { image: FilePart }>(authApi.EDIT_PROFILE_IMAGE)
export const uploadProfileImage = (photo: NewMedia) => editProfileImage({ image: filePart(photo) })

export const setUserSocialMedia = post<Pick<UserRecord, 'social_link'>, SocialPages>(authApi.SET_SOCIAL_MEDIA)

/** Turns push messages and e-mails on ("1") or off ("0"). */
export const updateEmailNotificationFlag = post<unknown, { notification: string; email_setting: string }>(
  authApi.EMAIL_NOTIFCATION_UPDATE,
)

/** Submits an identity document and a selfie for verification. */
export const getVerified = post<unknown, { identity: FilePart; photo: FilePart }>(authApi.PROVELA)

export const deleteAccount = post<unknown>(authApi.DELETEACCOUNT)
