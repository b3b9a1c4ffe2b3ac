/*
 * Answers the search for business pages, ten at a time, together with the ads for that page of the
 * list. The fields become conditions and limits for `findPages`, which does the filtering and
 * ranking.
 */
import { productApi } from '@/core/api/endpoints'
import { answer } from '../../api/answers'
import { anyone } from '../../api/endpoints'
import { choice, decimal, id, page, text } from '../../api/fields'
import type { Condition } from '../../storage/conditions'
import { placementsFor } from '../marketplace/ads'
import { findPages } from './findPages'

const pageSize = 10

/**
 * The commas on both sides make only whole ids match: 12 is not found in `112,120`, but it is in
 * `7,12`.
 */
const isIn = (category_id: string): Condition => [
  `instr(',' || shop.category_id || ',', ',' || ? || ',') > 0`,
  category_id,
]

const isFollowedBy = (viewerId = ''): Condition => [
  'shop.user_id IN (SELECT followed_id FROM follow WHERE follower_id = ?)',
  viewerId,
]

export const searchEndpoint = anyone(
  productApi.SEARCH_SHOPS,
  {
    page,
    miles: decimal(0, 25_000).or(0),
    category_id: id.optional,
    search: text(200).or(''),
    zipcode: text(10).or(''),
    /** 0 for the pages nearby, 1 for those of followed people, wherever they are. */
    type: choice('0', '1').or('0'),
  },
  ({ db, fields: { page, miles, category_id, search: keyword, zipcode, type }, user }) => {
    const viewerId = user?.user_id
    const ofFollowed = type === '1'
    // Drops the conditions that were not asked for, which are undefined or false at this point.
    const where = [category_id && isIn(category_id), ofFollowed && isFollowedBy(viewerId)].filter((part) => !!part)
    const found = findPages(db, {
      viewerId,
      keyword,
      zipcode,
      miles: ofFollowed || !miles ? undefined : miles,
      where,
      limit: pageSize,
      offset: (page - 1) * pageSize,
    })
    // The number of rows found goes along, so the ads are chosen for the page as it was filled.
    return answer(found, placementsFor(db, 'pages', page, found.length))
  },
)
