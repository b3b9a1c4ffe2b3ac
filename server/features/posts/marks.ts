import { boostIsEnable, feedcategoriesApi } from '@/core/api/endpoints'
import { anyone, signedIn } from '../../api/endpoints'
import { choice, flag, id, text, unread } from '../../api/fields'
import type { Database } from '../../storage/database'
import { freeBoost } from '../boost/boosts'
import { canSee } from '../content/canSee'
import type { ItemName } from '../content/kinds'
import { setSaved } from '../content/saved'
import { itemOfRow } from './postRow'
import { requireVisible } from './visiblePost'

export function likeItem(db: Database, { kind, id }: ItemName, user_id: string) {
  db.run('INSERT OR IGNORE INTO feed_like (kind, item_id, user_id) VALUES (?, ?, ?)', kind, id, user_id)
}

const countShare = (db: Database, { kind, id }: ItemName) =>
  db.run(
    'INSERT INTO feed_share (kind, item_id, times) VALUES (?, ?, 1) ON CONFLICT DO UPDATE SET times = times + 1',
    kind,
    id,
  )

export const countViews = (db: Database, post_id: string) =>
  db.get<{ views: number }>('SELECT count(*) AS views FROM post_view WHERE post_id = ?', post_id)?.views ?? 0

export const markEndpoints = [
  signedIn(feedcategoriesApi.LIKE_FEED, { story_id: id, story_like: flag }, ({ db, fields, user: { user_id } }) => {
    const item = itemOfRow(fields.story_id)
    // A like can be taken back from what has been hidden since.
    if (!fields.story_like) {
      db.run('DELETE FROM feed_like WHERE kind = ? AND item_id = ? AND user_id = ?', item.kind, item.id, user_id)
      return
    }
    requireVisible(db, item, user_id)
    likeItem(db, item, user_id)
  }),

  signedIn(
    feedcategoriesApi.FEED_SAVE,
    { story_id: id.optional, share_id: id.optional, saved: flag },
    ({ db, fields: { story_id, share_id, saved }, user }) => {
      const item = itemOfRow(story_id ?? share_id ?? '')
      if (saved) requireVisible(db, item, user.user_id)
      // A row's star is the mark that the thing has elsewhere: it stands among the saved things of its kind.
      setSaved(db, item, user.user_id, saved)
    },
  ),

  anyone(
    feedcategoriesApi.FEED_ANALYTICS,
    {
      story_id: id,
      button: text(1).or(''),
      button_type: choice('1', '2', '3'),
      ...unread('zipcode', 'device_id', 'feed_type', 'category_type', 'button_name', 'view'),
    },
    ({ db, fields: { story_id, button, button_type }, user }) => {
      const item = itemOfRow(story_id)
      if (!user || !canSee(db, item.kind, item.id, user.user_id)) return
      if (button_type === '2') countShare(db, item)
      if (button || item.kind !== 'post') return
      db.run(
        'INSERT OR IGNORE INTO post_view (post_id, user_id) SELECT post_id, ?1 FROM post WHERE post_id = ?2 AND user_id <> ?1',
        user.user_id,
        item.id,
      )
    },
  ),

  freeBoost(
    boostIsEnable.STORY_BOOST,
    'post',
    { story_id: id, ...unread('is_subscription') },
    ({ story_id }) => story_id,
  ),
]
