/*
 * Holds the fixed list of deal categories and translates between their names and ids.
 */
import type { DealCategory } from '@/features/deals/types'

/**
 * Ids come from the position, so Health & Beauty is 2, and inserting a name renumbers those after
 * it.
 */
const names = ['Food & Drink', 'Health & Beauty', 'Things to Do', 'Home & Garden', 'Classes & Lessons', 'Services']

/** In the order in which they are shown. */
export const dealCategories: DealCategory[] = names.map((category_name, place) => ({
  category_id: String(place + 1),
  category_name,
}))

export const categoryNamed = (name: string) =>
  dealCategories.find(({ category_name }) => category_name === name)?.category_id

export const categoryName = (id: string) =>
  dealCategories.find(({ category_id }) => category_id === id)?.category_name ?? ''
