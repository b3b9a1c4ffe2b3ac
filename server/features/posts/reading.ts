/*
 * Answers the requests that read posts: a single one, those that somebody has saved, and those of
 * a seller. Each checks what the viewer may see before it builds rows for that viewer, since flags
 * in a row differ from person to person.
 */
import { feedcategoriesApi } from '@/core/api/endpoints'
import { anyone, signedIn } from '../../api/endpoints'
import { id } from '../../api/fields'
import { allOf } from '../../storage/conditions'
import type { Database } from '../../storage/database'
import { isPublished, visibleTo } from '../content/canSee'
import { savedBy } from '../content/saved'
import { ownPostRow } from './ownPostRow'
import { postRecord, postRow } from './postRow'
import type { StoredPost } from './posts'
import { requireVisible } from './visiblePost'

/**
 * A post for which postRow finds nothing is left out instead of leaving a gap.
 */
const rowsOf = (db: Database, found: { post_id: string }[], viewerId?: string) =>
  found.flatMap(({ post_id }) => postRow(db, { kind: 'post', id: post_id }, 'FeedItemType', viewerId) ?? [])

export const readingEndpoints = [
  signedIn(feedcategoriesApi.FEED_DETAIL, { story_id: id }, ({ db, fields: { story_id }, user }) => {
    requireVisible(db, { kind: 'post', id: story_id }, user.user_id)
    return postRecord(db, story_id, user.user_id)!
  }),

  signedIn(feedcategoriesApi.SAVED_FEED_DATA, {}, ({ db, user: { user_id } }) => {
    const isListed = allOf(visibleTo('post', user_id), isPublished('post'))
    return rowsOf(db, savedBy(db, 'post', user_id, isListed), user_id)
  }),

  anyone(feedcategoriesApi.SELLER_FEED_LIST_DATA, { seller_id: id }, ({ db, fields: { seller_id }, user }) => {
    // The first entry is the SQL condition, the others its values. They follow seller_id because
    // its placeholder comes first in the query.
    const [isSeen, ...values] = visibleTo('post', user?.user_id)
    const found = db.all<StoredPost>(
      `SELECT * FROM post WHERE user_id = ? AND ${isSeen} ORDER BY created_at DESC, post_id LIMIT 200`,
      seller_id,
      ...values,
    )
    return found.flatMap((post) => ownPostRow(db, post, user?.user_id))
  }),
]
