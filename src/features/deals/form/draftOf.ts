import { parseJSONList } from '@/toolkit/rules/json'
import { mediaFromRecord } from '@/toolkit/upload/mediaItems'
import type { DealRecord } from '../types'
import { emptyDeal } from './dealFormSlice'
import type { DealDraft } from './types'

/** A stored deal as the draft of its edit. Saved as it stands, it changes nothing. */
export const draftOf = (deal: DealRecord): DealDraft => ({
  ...emptyDeal,
  deals_id: deal.deals_id,
  name: deal.deals_name,
  category: { category_id: deal.category_id, category_name: deal.category_name },
  start_date: deal.start_date,
  end_date: deal.exp_date,
  type: deal.type,
  venue_location: deal.venue_location,
  zipcode: deal.zipcode,
  city: deal.city,
  state: deal.state,
  description: deal.description,
  tags: parseJSONList<{ tag?: string } | null>(deal.tags).flatMap((row) => row?.tag || []),
  business_name: deal.business_name,
  business_website: deal.business_website,
  images: mediaFromRecord(deal),

  service_type: deal.service_type,
  code_type: deal.code_type || emptyDeal.code_type,
  discount_code: deal.discount_code,
  discount_type: deal.discount_type || emptyDeal.discount_type,
  discount_value: deal.discount_value,
  option_array: Array.isArray(deal.option)
    ? deal.option.map(({ option_title, regular_price, maximum_sell, discount_percentage }) => {
        return { option_title, regular_price, maximum_sell, discount_percentage }
      })
    : emptyDeal.option_array,
  limit_pur_per_person: deal.limit_pur_per_person,

  highlight_text: deal.highlight_text,
  instructions: deal.instructions,
  type_of_business: deal.type_of_business,
  about_business: deal.about_business,
})
