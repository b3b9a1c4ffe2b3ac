/*
 * Holds the fixed list of community categories and finds them by id. Code can name a category by
 * its key, while stored communities refer to it by the id text.
 */
import type { CommunityCategory } from '@/features/communities/types'
import { categoryMarks } from '../../photos'
import { category } from '../content/category'

/** Communities keep the ids, so those never change. */
export const communityCategories = {
  neighbours: category('1', 'Neighbourhood', categoryMarks.community),
  crafts: category('2', 'Arts & Crafts', categoryMarks.handmade),
  garden: category('3', 'Garden & Nature', categoryMarks.garden),
  food: category('4', 'Food & Drink', categoryMarks.food),
  sports: category('5', 'Sports & Outdoors', categoryMarks.sports),
  family: category('6', 'Parents & Family', categoryMarks.family),
  music: category('7', 'Music', categoryMarks.music),
  learning: category('8', 'Science & Learning', categoryMarks.education),
  trade: category('9', 'Buy & Sell', categoryMarks.deals, '4.99'),
}

/**
 * Searches by id, not by the object's key: '3' finds `garden`, while 'garden' finds nothing and
 * gives undefined.
 */
export const categoryOf = (id: string): CommunityCategory | undefined =>
  Object.values(communityCategories).find(({ category_id }) => category_id === id)

/**
 * An unknown id gives empty text, so callers can show the result without checking it.
 */
export const communityCategoryName = (id: string) => categoryOf(id)?.category_name ?? ''
