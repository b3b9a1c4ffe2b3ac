import type { communityApi } from '@/core/api/endpoints'
import type { FilePart } from '@/core/api/types'
import type { CityRecord, StateRecord } from '@/features/accounts/types'
import type { FeeFields } from '@/features/boost/feeFields'
import type { PaidRecord } from '@/features/payments/types'
import type { Person, PublicUser } from '@/features/people/types'
import type { CommunityFields, PostRow } from '@/features/posts/types'
import type { Community, CommunityQuery, CommunityRecord, PlaceIds, SharePostType } from '@/features/sharing/types'
import type { AnsweredQuestion, Question } from '@/toolkit/rules/questions'
import type { MediaItem } from '@/toolkit/upload/types'

/** Where a community applies within one country. */
export interface ScopeRecord {
  country_id: string
  country_name: string
  selectedOption: 'all' | 'state' | 'city'
  states: StateRecord[]
  cities: CityRecord[]
}

/** The server sends these as they are, or as their JSON text. */
type ListOrText<Item> = Item[] | string

export interface CommunityDetailRecord extends CommunityRecord {
  category_id: string
  /** HTML. */
  description: string
  tag: ListOrText<string>
  /** "1" lets people in without asking the creator. */
  auto_approve: string
  location: ListOrText<ScopeRecord>
  city_id: string
  state_id: string
  /** Present once its paid category has been paid for. */
  paidDetails?: { id: string }
}

/** A community as its page and its form use it. Made by `readCommunityDetails`. */
export interface CommunityDetails
  extends
    Community,
    Pick<CommunityDetailRecord, 'category_id' | 'description' | 'city_id' | 'state_id' | 'paidDetails'> {
  tags: string[]
  scopes: ScopeRecord[]
  /** It lets people in without asking the creator. */
  isOpen: boolean
}

/** A community while it is written. */
export interface CommunityDraft {
  /** The stored community that is being edited. */
  otherCommunityDetail: CommunityDetails | null
  category: string
  groupName: string
  /** "1" is active. */
  group: '0' | '1'
  /** HTML. */
  description: string
  tagArray: readonly string[]
  image: MediaItem | null
  /** Lets people in without asking. */
  auto_approve: boolean
  /** Where it applies: one entry for each country. */
  zipCode: readonly ScopeRecord[]
  questionnaire: readonly Question[]
  questionnaire_enable: boolean
}

/** An item that was shared into a community. */
export type CommunityPostRecord = PostRow & CommunityFields

export interface CommunityCategory {
  category_id: string
  category_name: string
  image: string
  /** "1" if a community in it costs `listing_price`. */
  paid_listing: string
  listing_price: string
}

export interface CommunitySettings {
  /** "0" if the user may create none. */
  is_community: string
  total_communities_allowed: string
  create_total_community: string
}

export interface JoinRequestRecord extends PublicUser {
  city_name: string
  state_name: string
  /** "1" is approved, "2" rejected, all else pending. */
  status: string
  /** JSON text of the questions with their answers; empty if none were asked. */
  answer: string
}

/** Somebody who has asked to join. Made by `readJoinRequest`. */
export interface JoinRequest extends Person {
  place: string
  state: 'pending' | 'approved' | 'rejected'
  /** What the community's questions were answered with. */
  answers: AnsweredQuestion[]
}

export interface MemberRecord extends PublicUser {
  /** "1" if the user follows this member. */
  follow: string
}

/** The same as the app uses it. Made by `readMember`. */
export interface Member extends Person {
  isFollowed: boolean
}

export interface RuleRecord {
  title: string
  description: string
}

/** What the form of a community sends. */
export type SavedCommunity = FeeFields & {
  category_id: string
  group_name: string
  /** HTML. */
  description: string
  /** JSON text of `ScopeRecord`s, one for each country; empty for none. */
  location: string
  city_id: string
  state_id: string
  /** JSON text of questions; empty for none. */
  questionnaire: string
  /** "1" is active. */
  status: string
  is_questionnaire: string
  auto_approve: string
  /** JSON text of a list; empty for none. */
  tag: string
  image: FilePart | ''
  is_subscription: string
  email: string
}

type OfCommunity<More = unknown> = { community_id: string } & More

declare module '@/core/api/types' {
  interface Contracts {
    [communityApi.COMMUNITY_CATEGORY]: { answer: CommunityCategory[] }
    [communityApi.REQ_USER_DATA]: {
      fields: OfCommunity
      answer: Record<'pending_list' | 'approved_list' | 'rejected_list', JoinRequestRecord[]>
    }
    /** "1" approves, "2" rejects. */
    [communityApi.UPDATE_USER_STATUS]: { fields: OfCommunity<{ join_user_id: string; status: '1' | '2' }> }
    [communityApi.COMMUNITY_ADD]: { fields: SavedCommunity; answer: { id: string } }
    [communityApi.COMMUNITY_EDIT]: { fields: SavedCommunity & OfCommunity; answer: { id: string } }
    [communityApi.MY_COMMUNITY_LIST]: { answer: (CommunityRecord & PaidRecord)[] }
    /** "1" makes it active. */
    [communityApi.INACTIVE_COMMUNITY]: { fields: OfCommunity<{ status: '0' | '1' }> }
    [communityApi.ALL_POST_LIST]: {
      fields: CommunityQuery & PlaceIds & { zipcode?: string }
      answer: CommunityPostRecord[]
    }
    [communityApi.GET_COMMUNITY_SETTING]: { answer: CommunitySettings }
    [communityApi.COMMUNITY_DETIALS]: { fields: OfCommunity<{ page: '1' }>; answer: CommunityDetailRecord }
    [communityApi.JOIN_COMMUNITY]: {
      fields: OfCommunity<{
        /** "1" joins, "0" leaves. */
        status: '0' | '1'
        /** JSON text of the questions with their answers, empty if none are asked. Leaving sends two double quotes. */
        questionnaire: string
      }>
    }
    [communityApi.COMMUNITY_MEMBER]: { fields: OfCommunity; answer: MemberRecord[] }
    [communityApi.COMMUNITY_TYPE_WISE_POST]: {
      fields: OfCommunity<{ type: SharePostType; page: number; zipcode?: string }>
      /** The first page has the rows themselves, and all others have them in `post_data`. */
      answer: CommunityPostRecord[] | { post_data: CommunityPostRecord[] }
    }
    /** "1" asks for the states, "2" for the cities. */
    [communityApi.GET_CITY_STATE_BY_ID]: {
      fields: { country_id: string; type: '1' | '2' }
      answer: StateRecord[] | CityRecord[]
    }
    /** JSON text of a list, whose first entry has `rules`: again JSON text, of `RuleRecord`s. */
    [communityApi.GET_COMMUNITY_RULES]: { fields: OfCommunity; answer: string }
  }
}
