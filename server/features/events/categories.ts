import { EVENT_APIS } from '@/core/api/endpoints'
import type { EventCategory } from '@/features/events/types'
import { anyone } from '../../api/endpoints'
import { uploadAddress } from '../../http/files'
import { categoryMarks } from '../../photos'

const category = (category_id: string, category_name: string, mark: string, price?: string): EventCategory => ({
  category_id,
  category_name,
  category_image: uploadAddress(mark),
  paid_listing: price ? '1' : '0',
  listing_price: price ?? '0.00',
})

/** Events keep the ids, so those never change. */
export const eventCategories = {
  music: category('1', 'Music', categoryMarks.music),
  market: category('2', 'Markets & Fairs', categoryMarks.deals),
  food: category('3', 'Food & Drink', categoryMarks.food),
  sports: category('4', 'Sports & Outdoors', categoryMarks.sports),
  garden: category('5', 'Garden & Nature', categoryMarks.garden),
  crafts: category('6', 'Arts & Crafts', categoryMarks.handmade),
  neighbours: category('7', 'Neighbourhood', categoryMarks.community),
  learning: category('8', 'Talks & Classes', categoryMarks.education),
  business: category('9', 'Business & Networking', categoryMarks.jobs, '5.00'),
}

export const findEventCategory = (id: string) =>
  Object.values(eventCategories).find(({ category_id }) => category_id === id)

export const categoryEndpoint = anyone(EVENT_APIS.EVENT_CATEGORY_LIST, {}, () => Object.values(eventCategories))
