import type { DEALS_APIS } from '@/core/api/endpoints'
import type { KeptMedia, MediaDraft, MediaItem } from '@/toolkit/upload/types'
import type { DealRow } from '../types'

/** One voucher that customers can choose. Its amounts follow from these. */
export interface OptionDraft {
  /** Its own from the start, which only the local back-end keeps. Empty for a deal's first one. */
  id: string
  option_title: string
  regular_price: string
  maximum_sell: string
  discount_percentage: string
}

/** What the deal offers: the part that "More options" edits. */
export interface OfferDraft {
  /** One of `serviceType`. */
  service_type: string
  /** One of `codeType`. */
  code_type: string
  discount_code: string
  /** One of `discountType`. */
  discount_type: string
  discount_value: string
  option_array: OptionDraft[]
  limit_pur_per_person: string
}

/** The deal that is being written or edited. */
export interface DealDraft extends OfferDraft, MediaDraft {
  /** Empty for a new deal. */
  deals_id: string
  name: string
  category: { category_id: string; category_name: string } | null
  /** Wall clock times, sent as they stand here. */
  start_date: string
  end_date: string
  /** Whose clocks those are. Empty for a new deal, whose owner goes by the phone's. */
  timezone: string
  /** One of `dealPlace`. */
  type: string
  /** An address, or for an online deal a link. */
  venue_location: string
  zipcode: string
  city: string
  state: string
  description: string
  /** The newest comes first. */
  tags: string[]
  business_name: string
  business_website: string
  images: MediaItem[]

  /** No page edits these. An edit sends back what the stored deal has. */
  highlight_text: string
  instructions: string
  type_of_business: string
  about_business: string
}

type Texts<Name extends string> = Record<Name, string>

/** One entry for each option, in their order. The server works out the amounts itself. */
type OptionFields = Record<
  `${'option_id' | Exclude<keyof OptionDraft, 'id'>}[]` | `${'buyer_amount' | 'seller_amount' | 'vicinora_amount'}[]`,
  string[]
>

/** A deal as it is saved. Its media follow by themselves. */
export type DealFormData = { deals_type: '3' } & Texts<
  'deals_name' | 'category_id' | 'service_type' | 'type' | 'venue_location' | 'zipcode' | 'city' | 'state'
> &
  Texts<'description' | 'business_name' | 'business_website' | 'about_business' | 'limit_pur_per_person'> &
  Texts<'tags' | 'start_date' | 'exp_date' | 'vicinora_per'> &
  Partial<
    Texts<'code_type' | 'discount_code' | 'discount_value' | 'discount_type'> &
      Texts<'highlight_text' | 'instructions' | 'type_of_business'> &
      OptionFields
  >

interface DealSettingsRecord {
  /** The platform's share of what a customer pays for a voucher, in percent. */
  deals_percentage: string
}

declare module '@/core/api/types' {
  interface Contracts {
    [DEALS_APIS.DEALS_SETTING]: { answer: DealSettingsRecord }
    [DEALS_APIS.ADD_DEALS]: { fields: DealFormData; answer: { deals_id: string } }
    [DEALS_APIS.EDIT_DEALS]: { fields: DealFormData & KeptMedia & { deals_id: string }; answer: { deals_id: string } }
    [DEALS_APIS.GET_DEAL_LIST]: { answer: DealRow[] }
  }
}
