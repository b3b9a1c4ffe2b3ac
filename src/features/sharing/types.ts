import type { communityApi } from '@/core/api/endpoints'
import type { CodeIn, KindIn } from '@/features/content/kinds'
import type { PaymentFields } from '@/features/payments/types'
import type { Question } from '@/toolkit/rules/questions'

export type SharePostType = CodeIn<'SharePostType'>

export interface ItemToShare {
  kind: KindIn<'SharePostType'>
  id: string
  /** It has just been created. */
  isNew?: boolean
}

/** How the share step can end. */
export type ShareEnding = 'onShared' | 'onNothingChosen' | 'onSkip' | 'onBack'

/** A community in a list. Made by `readCommunity`. */
export interface Community {
  id: string
  name: string
  image: string
  category: string
  members: number
  /** The user_id of whoever has created it. */
  founderId: string
  /** What the user is to it. */
  membership: 'member' | 'pending' | 'none'
  /** What sharing an item into it costs. Null if that is free. */
  fee: string | null
  /** Whoever joins answers its questions first. */
  asksQuestions: boolean
  questions: Question[]
  /** Nobody joins one that sleeps, or shares anything into it. */
  isActive: boolean
  link: string
}

/** The same as the server sends it. */
export interface CommunityRecord {
  id: string
  group_name: string
  image: string
  category_name: string
  tot_member_count: string
  /** A user_id. */
  create_by: string
  /** "0" has asked to join, "1" is a member, all else is not. */
  community_join: string
  /** "1" if sharing an item into it costs `amount`. */
  is_paid: string
  amount: string
  is_questionnaire: string
  /** The server sends it as it is, or as its JSON text. */
  questionnaire: Question[] | string
  /** "0" sleeps. Left out where it isn't one's own. */
  status?: string
  sharable_link: string
}

/** One of the communities that an item is in. */
export interface ShareRecord {
  community_id: string
  /** "0" for everyone, "1" for members only. Every row of an item says the same. */
  is_selected_community: string
  is_paid: string
}

export type CommunityQuery = {
  /** "0" the communities that the user has joined, "1" all. */
  type: '0' | '1'
  page: number
  keyword?: string
  /** "0" for all. */
  category_id?: string
}

/** Where the user lives. */
export type PlaceIds = Record<'city_id' | 'country_id' | 'state_id', string>

/** Sent empty with a share that costs nothing. */
export type SharePayment = Record<
  Exclude<keyof PaymentFields, 'remember_card' | 'saved_card'> | 'name' | 'email' | 'community_id_paid',
  string
>

declare module '@/core/api/types' {
  interface Contracts {
    [communityApi.MY_COMMUNITY]: { fields: CommunityQuery & PlaceIds; answer: CommunityRecord[] }
    [communityApi.GET_COMMMUNITY_IDS]: { fields: { type: SharePostType; post_id: string }; answer: ShareRecord[] }
    [communityApi.SHARE_POST_COMMUNITY]: {
      fields: SharePayment & {
        saved_card?: string
        post_id: string
        /** JSON text of the ids of all communities that the item is to be in. */
        community_id: string
        type: SharePostType
        is_selected_community: '0' | '1'
      }
    }
    [communityApi.SHARE_POST_CUSTOM_TAB]: { fields: { type_id: string; tab_id: string; type: SharePostType } }
  }
}
