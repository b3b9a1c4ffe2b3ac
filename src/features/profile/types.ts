import type { authApi } from '@/core/api/endpoints'
import type { FilePart } from '@/core/api/types'
import type { UserRecord } from '@/core/types'
import type { LinkFields } from '@/features/people/rules/socialLinks'

declare module '@/core/api/types' {
  interface Contracts {
    [authApi.EDIT_PROFILE_IMAGE]: { fields: { image: FilePart }; answer: UserRecord }
    [authApi.SET_SOCIAL_MEDIA]: { fields: LinkFields<'profile'>; answer: Pick<UserRecord, 'social_link'> }
    /** "1" is on. */
    [authApi.EMAIL_NOTIFCATION_UPDATE]: { fields: Record<'notification' | 'email_setting', '0' | '1'> }
    [authApi.PROVELA]: { fields: { identity: FilePart; photo: FilePart } }
    [authApi.DELETEACCOUNT]: { answer: unknown }
  }
}
