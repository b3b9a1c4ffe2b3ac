/*
 * Holds the event categories as a fixed table in code and serves them to anyone. Each is built by
 * the shared category function and then reshaped for events. Code picks a category by its key,
 * such as music, while lookups from stored data go by category_id.
 */
import { EVENT_APIS } from '@/core/api/endpoints'
import type { EventCategory } from '@/features/events/types'
import { anyone } from '../../api/endpoints'
import { categoryMarks } from '../../photos'
import { category } from '../content/category'

/** Events call the picture otherwise. */
function eventCategory(...fields: Parameters<typeof category>): EventCategory {
  // Takes the picture out under its old name, so that the result carries it as category_image
  // alone.
  const { image: category_image, ...rest } = category(...fields)
  return { ...rest, category_image }
}

/** Events keep the ids, so those never change. */
export const eventCategories = {
  music: eventCategory('1', 'Music', categoryMarks.music),
  market: eventCategory('2', 'Markets & Fairs', categoryMarks.deals),
  food: eventCategory('3', 'Food & Drink', categoryMarks.food),
  sports: eventCategory('4', 'Sports & Outdoors', categoryMarks.sports),
  garden: eventCategory('5', 'Garden & Nature', categoryMarks.garden),
  crafts: eventCategory('6', 'Arts & Crafts', categoryMarks.handmade),
  neighbours: eventCategory('7', 'Neighbourhood', categoryMarks.community),
  learning: eventCategory('8', 'Talks & Classes', categoryMarks.education),
  business: eventCategory('9', 'Business & Networking', categoryMarks.jobs, '5.00'),
}

/**
 * Searches by category_id and not by key: '1' finds Music, but 'music' finds nothing. An unknown
 * id gives undefined.
 */
export const findEventCategory = (id: string) =>
  Object.values(eventCategories).find(({ category_id }) => category_id === id)

/**
 * The list goes out in the order in which the categories are written above, so moving an entry
 * moves it for clients too.
 */
export const categoryEndpoint = anyone(EVENT_APIS.EVENT_CATEGORY_LIST, {}, () => Object.values(eventCategories))
