import type { authApi } from '@/core/api/endpoints'
import type { FilePart } from '@/core/api/types'
import type { UserRecord } from '@/core/types'

/** The user's pages on other sites. `social_link` of the user record contains them as JSON. */
export type SocialPages = Record<
  'fb_page' | 'twitter_page' | 'linkedin_page' | 'yelp_page' | 'google_page' | 'insta_page' | 'toktok_page',
  string
>

declare module '@/core/api/types' {
  interface Contracts {
    [authApi.EDIT_PROFILE_IMAGE]: { fields: { image: FilePart }; answer: UserRecord }
    [authApi.SET_SOCIAL_MEDIA]: { fields: SocialPages; answer: Pick<UserRecord, 'social_link'> }
    [authApi.EMAIL_NOTIFCATION_UPDATE]: { fields: { notification: string; email_setting: string } }
    [authApi.PROVELA]: { fields: { identity: FilePart; photo: FilePart } }
    [authApi.DELETEACCOUNT]: { answer: unknown }
  }
}
