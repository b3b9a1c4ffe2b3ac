import { parseJSONList } from '@/toolkit/rules/json'
import { pick } from '@/toolkit/rules/pick'
import { mediaFromRecord } from '@/toolkit/upload/mediaItems'
import { dealPlace } from '../rules/codes'
import type { DealRecord } from '../types'
import { emptyDeal } from './dealFormSlice'
import type { DealDraft } from './types'

const knownPlaces: readonly string[] = [dealPlace.online, dealPlace.inPerson]

/** A stored deal as the draft of its edit. Saved as it stands, it changes nothing. */
export function draftOf(deal: DealRecord, media = mediaFromRecord(deal, 'deal')): DealDraft {
  /** Another server may leave a field out. */
  const text = (name: keyof DealRecord) => String(deal[name] ?? '')
  const category_id = text('category_id')
  return {
    deals_id: text('deals_id'),
    name: text('deals_name'),
    category: category_id ? { category_id, category_name: text('category_name') } : null,
    start_date: text('start_date'),
    end_date: text('exp_date'),
    timezone: text('timezone'),
    type: knownPlaces.find((place) => place === text('type')) ?? dealPlace.both,
    venue_location: text('venue_location'),
    zipcode: text('zipcode'),
    city: text('city'),
    state: text('state'),
    description: text('description'),
    tags: parseJSONList<{ tag?: string } | string | null>(deal.tags).flatMap(
      (row) => (typeof row === 'string' ? row : row?.tag) || [],
    ),
    business_name: text('business_name'),
    business_website: text('business_website'),
    images: media,
    mediaBefore: media,

    service_type: text('service_type') || emptyDeal.service_type,
    code_type: text('code_type') || emptyDeal.code_type,
    discount_code: text('discount_code'),
    discount_type: text('discount_type') || emptyDeal.discount_type,
    discount_value: text('discount_value'),
    option_array: Array.isArray(deal.option)
      ? deal.option.map((option) =>
          pick(option, 'id', 'option_title', 'regular_price', 'maximum_sell', 'discount_percentage'),
        )
      : emptyDeal.option_array,
    limit_pur_per_person: text('limit_pur_per_person'),

    highlight_text: text('highlight_text'),
    instructions: text('instructions'),
    type_of_business: text('type_of_business'),
    about_business: text('about_business'),
  }
}
