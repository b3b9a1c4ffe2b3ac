import type { MediaItem } from '@/toolkit/upload/types'

/** One voucher that customers can choose. Its amounts follow from these. */
export interface OptionDraft {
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
export interface DealDraft extends OfferDraft {
  /** Empty for a new deal. */
  deals_id: string
  name: string
  category: { category_id: string; category_name: string } | null
  /** Wall clock times, sent as they stand here. */
  start_date: string
  end_date: string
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

  /** Empty until the first try to save a new deal. */
  attempt_id: string
}
