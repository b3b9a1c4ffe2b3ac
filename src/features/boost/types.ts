import type { boostIsEnable, PremiumTabApi, productApi, subscriptionApi } from '@/core/api/endpoints'
import type { CodeIn, KindIn } from '@/features/content/kinds'
import type { PaymentFields } from '@/features/payments/types'
import type { Media } from '@/toolkit/rules/media'

export interface SubscriptionPlan {
  plan_id: string
  /** For a month. */
  subscription_price: string
}

export interface SubscriptionDetail {
  /** "active" while it runs. */
  status: string
  /** UTC. */
  plan_period_end: string
  stripe_subscription_id: string
}

export type BoostKind = KindIn<'BoostType'>

/** One of the user's own items, as the offer of a boost shows it. */
export interface BoostItem {
  id: string
  /** That of a post is HTML. */
  title: string
  /** A second line: the company of a job. */
  subtitle?: string
  /** Its first picture or video. */
  media?: Media
}

export interface PromoteOption {
  /** How many days it lasts. */
  day: string | number
  price: string
}

/** Opens `Boost` to pay for a boost, or with `day` for a promotion. */
export interface BoostParams {
  isFrom: CodeIn<'BoostType'>
  /** The item's id. */
  data?: string
  price?: string
  day?: string
  productName?: string
}

/** Opens `Boost` to ask how a fee is paid. Only `payForExtra` does that. */
export interface ExtraParams {
  isFrom: 'categoryListing' | 'communityListing'
  /** The name of the category or community. */
  label: string
  price: string
  ListingTitle?: string
  categoryPath?: string
}

/** The server goes by its own record of the membership, whatever this says. */
type FreeBoost<Item> = { fields: Item & { is_subscription: string } }

type PaidBoost = Omit<PaymentFields, 'remember_card'> & {
  name: string
  email: string
  type: CodeIn<'BoostType'>
  /** The item's id. */
  type_id: string
  /** Where a boosted profile is at home. */
  zipcode?: string
  city_id?: string
  state_id?: string
}

/** The one extra tab that a member may give their store page. */
export interface CustomTabRecord {
  id: string
  tab_name: string
  /** "1" is active. */
  status: '0' | '1'
}

/** The same as the app uses it. Made by `readTab`. */
export interface CustomTab {
  id: string
  name: string
  /** Only such a tab is shown to others, and offered in the share sheet. */
  isActive: boolean
}

declare module '@/core/api/types' {
  interface Contracts {
    [subscriptionApi.GET_SUBSCRIPTION_PLAN]: { fields: { country_id: string }; answer: SubscriptionPlan }
    [subscriptionApi.GET_SUBSCRIPTION_DETAILS]: { fields: { subscription_id: string }; answer: SubscriptionDetail }
    [subscriptionApi.CREATE_SUBSCRIPTION]: {
      fields: Omit<PaymentFields, 'remember_card'> & { name: string; email: string; plan_id: string }
    }
    [subscriptionApi.CANCEL_SUBSCRIPTION_PLAN]: { fields: Pick<SubscriptionDetail, 'stripe_subscription_id'> }

    [boostIsEnable.CHECK_BOOST_IS_ENABLE]: {
      fields: { country_id: '1'; type_id: CodeIn<'BoostType'> }
      answer: { boost_price: string }
    }
    [boostIsEnable.GET_PROMOTE_STSTUS]: { answer: PromoteOption[] }
    [productApi.UPDATE_BOOST]: FreeBoost<{ product_id: string }>
    [boostIsEnable.STORY_BOOST]: FreeBoost<{ story_id: string }>
    [boostIsEnable.EVENT_BOOST]: FreeBoost<{ event_id: string }>
    [boostIsEnable.DEAL_BOOST]: FreeBoost<{ deals_id: string }>
    [boostIsEnable.JOB_BOOST]: FreeBoost<{ job_id: string }>
    [boostIsEnable.PROFILE_BOOST]: FreeBoost<{ city_id: string; state_id: string; zipcode: string }>
    [boostIsEnable.PAID_BOOST]: { fields: PaidBoost }
    [boostIsEnable.PAID_PROMOTE]: { fields: PaidBoost & { day: string } }

    [PremiumTabApi.GET_CUSTOME_TAB]: { answer: CustomTabRecord }
    [PremiumTabApi.CREATE_CUSTOME_TAB]: { fields: Pick<CustomTabRecord, 'tab_name'>; answer: CustomTabRecord }
    [PremiumTabApi.ACTIVE_INACTIVE_CUSTOME_TAB]: { fields: Pick<CustomTabRecord, 'id' | 'status'> }
  }
}
