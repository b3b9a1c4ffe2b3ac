import type { authApi } from '@/core/api/endpoints'
import type { FilePart } from '@/core/api/types'
import type { UserRecord } from '@/core/types'
import type { LinkFields } from '@/features/people/rules/socialLinks'

/** Whether notifications come by push, and by e-mail. */
export type Switches = Record<'notification' | 'email_setting', '0' | '1'>

declare module '@/core/api/types' {
  interface Contracts {
    [authApi.EDIT_PROFILE_IMAGE]: { fields: { image: FilePart }; answer: UserRecord }
    [authApi.SET_SOCIAL_MEDIA]: { fields: LinkFields<'profile'>; answer: Pick<UserRecord, 'social_link'> }
    [authApi.EMAIL_NOTIFCATION_UPDATE]: { fields: Switches }
    [authApi.PROVELA]: { fields: { identity: FilePart; photo: FilePart } }
    [authApi.DELETEACCOUNT]: { answer: unknown }
  }
}
