import { authApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { filePart } from '@/toolkit/upload/filePart'
import type { MediaItem } from '@/toolkit/upload/types'

const editProfileImage = post(authApi.EDIT_PROFILE_IMAGE, { repeats: true })
export const uploadProfileImage = (photo: MediaItem) => editProfileImage({ image: filePart(photo) })

export const setUserSocialMedia = post(authApi.SET_SOCIAL_MEDIA, { repeats: true })

/** Turns push messages and e-mails on ("1") or off ("0"). */
export const updateEmailNotificationFlag = post(authApi.EMAIL_NOTIFCATION_UPDATE, { repeats: true })

/** Submits an identity document and a selfie for verification. */
export const getVerified = post(authApi.PROVELA, { repeats: false })

export const deleteAccount = post(authApi.DELETEACCOUNT, { repeats: true, logsOut: true })
