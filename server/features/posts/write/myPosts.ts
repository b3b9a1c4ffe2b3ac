/*
 * Gives authors their own posts, as a list and one at a time for editing. For an edit, ownPost
 * first refuses anybody else, and the stored row is then turned into the fields of the form, with
 * the details of the tagged thing looked up afresh.
 */
import { feedcategoriesApi } from '@/core/api/endpoints'
import type { StoryToEdit } from '@/features/posts/write/types'
import { pick } from '@/toolkit/rules/pick'
import { flagOf } from '@/toolkit/rules/presence'
import { signedIn } from '../../../api/endpoints'
import { id, unread } from '../../../api/fields'
import { townOf } from '../../../maps/places'
import type { Database } from '../../../storage/database'
import { noteMediaShown } from '../../content/media'
import { scheduleOf } from '../../content/schedule'
import { ownPostRow } from '../ownPostRow'
import type { StoredPost } from '../posts'
import { ownPost } from './ownPost'
import { tagDetails } from './taggable'

/** A post as its edit begins. Without the thing that it was tagged with, it has no tag, type or button any more. */
function storyToEdit(db: Database, post: StoredPost): StoryToEdit {
  const { productDetail, eventDetail, dealsDetail, jobDetail, company_logo } = tagDetails(db, post)
  const isOfStore = post.tag_kind === 'profile'
  // A tag is lost when the row names a kind but no details were found. With tag_kind "event" and
  // eventDetail null, type and button both fall back to "0", as they belonged to the event. A
  // store tag is excepted, because none of the four details stands for it.
  const isLost = post.tag_kind !== '' && !isOfStore && !(productDetail || eventDetail || dealsDetail || jobDetail)
  return {
    story_id: post.post_id,
    ...pick(post, 'title', 'caption', 'link', 'tags', 'zipcode'),
    location: townOf(post.zipcode),
    post_type_id: isLost ? '0' : post.post_type_id,
    button_id: isLost ? '0' : post.button_id,
    tag_store: flagOf(isOfStore),
    add_url: flagOf(post.link !== ''),
    tag_product: flagOf(productDetail !== null),
    tag_event: flagOf(eventDetail !== null),
    tag_deals: flagOf(dealsDetail !== null),
    tag_job: flagOf(jobDetail !== null),
    productDetail,
    eventDetail,
    dealsDetail,
    jobDetail,
    company_logo,
    ...scheduleOf(post),
  }
}

export const ownPostEndpoints = [
  /** In every state, the newest first. */
  signedIn(feedcategoriesApi.FEED_FETCH_USER_FEED, {}, ({ db, user }) =>
    db
      .all<StoredPost>('SELECT * FROM post WHERE user_id = ? ORDER BY created_at DESC, post_id', user.user_id)
      .flatMap((post) => ownPostRow(db, post, user.user_id)),
  ),

  signedIn(feedcategoriesApi.FEED_FETCH_DATA, { story_id: id, ...unread('zipcode') }, (context) => {
    // Comes first, so that a refused request notes no media as shown.
    const post = ownPost(context, context.fields.story_id)
    noteMediaShown(context, 'post', post.post_id, post.user_id)
    return storyToEdit(context.db, post)
  }),
]
