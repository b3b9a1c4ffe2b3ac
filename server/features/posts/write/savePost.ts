/*
 * Turns the submitted post form into a stored post, and serves adding, editing and deleting.
 * Adding and editing share `postFrom`, which settles the category and button, checks the fields,
 * resolves the tag and returns the columns to store. Two endpoints lead to `editPost`, which first
 * fetches the caller's own post, because its earlier state is needed for the schedule. Deleting
 * starts with that same ownership lookup.
 */
import { feedcategoriesApi } from '@/core/api/endpoints'
import { longestPostHtml, postTitleRules, tagHasGone, tagRules } from '@/features/posts/rules/writing'
import type { TaggableKind } from '@/features/posts/write/types'
import { processHtml } from '@/toolkit/rules/processHtml'
import { allTagsRules, longestTags, tagsOf } from '@/toolkit/rules/tags'
import { answer, done, refuse } from '../../../api/answers'
import { check } from '../../../api/check'
import { requireOwner, signedIn, type SignedInContext } from '../../../api/endpoints'
import { flag, id, text, unread } from '../../../api/fields'
import { findZip } from '../../../maps/zipcodes'
import type { Database } from '../../../storage/database'
import { allowedSchedule } from '../../content/allowedSchedule'
import { deleteItem } from '../../content/deleteItem'
import { reviewAgain, storedKind } from '../../content/kinds'
import { keepMedia, keptMediaShape, type Keeping } from '../../content/media'
import { visibleItem } from '../../content/ownItem'
import { scheduleShape } from '../../content/schedule'
import { creating } from '../../payments/paying'
import { adding } from '../../sharing/adding'
import { insertPost, updatePost, type StoredPost } from '../posts'
import { ownPost } from './ownPost'
import { postTypesOf } from './postTypeLists'

/**
 * A category or button left out becomes '0', which `typeFrom` accepts as no choice. Any other id
 * that it can't find is refused, so this default and the checks there have to change together.
 */
const postShape = {
  title: text(longestPostHtml).or(''),
  caption: text(longestPostHtml).or(''),
  tags: text(longestTags).or(''),
  post_type_id: id.or('0'),
  button_id: id.or('0'),
  tag_store: flag,
  tag_product: flag,
  product_id: id.or(''),
  tag_event: flag,
  event_id: id.or(''),
  tag_deals: flag,
  deals_id: id.or(''),
  tag_job: flag,
  job_id: id.or(''),
  add_url: flag,
  link: text(2000).or(''),
  zipcode: text(10).or(''),
  ...scheduleShape,
  // Known by the zip code and the author, and what is always the same.
  ...unread('city_id', 'state_id', 'store_id', 'store_name'),
  ...unread('video', 'external_link', 'image_type', 'post_about'),
}

type Save = SignedInContext<typeof postShape>

/** The one thing that the form tags, which has to be the author's. */
function tagFrom(context: Save): Pick<StoredPost, 'tag_kind' | 'tag_id'> {
  const { fields, user } = context
  // The store and link tags are not in this list, because neither names an item to look up. They
  // are counted beside it.
  const things: [isTagged: boolean, kind: TaggableKind, id: string][] = [
    [fields.tag_deals, 'deal', fields.deals_id],
    [fields.tag_event, 'event', fields.event_id],
    [fields.tag_job, 'job', fields.job_id],
    [fields.tag_product, 'product', fields.product_id],
  ]
  const tagged = things.filter(([isTagged]) => isTagged)
  // True counts as 1, so an event sent together with a link gives 1 + 0 + 1 = 2 and is refused.
  // Past this point `tagged` has one entry at most, which is why its first one is enough below.
  check([[tagged.length + Number(fields.tag_store) + Number(fields.add_url) <= 1, 'A post can have one tag at most.']])
  // A store tag needs no id from the form: it points at the caller, so nobody can tag another
  // one's store.
  if (fields.tag_store) return { tag_kind: 'profile', tag_id: user.user_id }
  const [thing] = tagged
  // A post with a link also ends here. Its address is kept in `link` by `postFrom`, not as a tag.
  if (!thing) return { tag_kind: '', tag_id: '' }
  const [, tag_kind, tagId] = thing
  const item = visibleItem(context, tag_kind, tagId)
  if (!item) throw refuse(tagHasGone)
  // Being visible is not enough, since an item of somebody else can be visible too. Hence this
  // second test after the lookup.
  requireOwner(user, item.owner)
  return { tag_kind, tag_id: item.id }
}

function typeFrom(db: Database, { post_type_id, button_id }: Save['fields']) {
  const type = postTypesOf(db).find(({ type_id }) => type_id === post_type_id) ?? null
  // The search covers the chosen category's buttons alone, so a button of another category counts
  // as not found. With category '0' the list is empty, and any button but '0' fails the check
  // below.
  const button = (type?.button || []).find((one) => one.button_id === button_id) ?? null
  check([
    [type !== null || post_type_id === '0', 'Please select 1 category.'],
    [button !== null || button_id === '0', 'Please select 1 Button.'],
  ])
  return { type, button }
}

/** All that a form sets of a post, once it has passed the form's own rules again. */
function postFrom(context: Save, before?: StoredPost) {
  const { db, fields } = context
  // Comes first because the tag rules below need the found category and button themselves, not
  // their ids.
  const { type, button } = typeFrom(db, fields)
  const tags = tagsOf(fields.tags)
  check([
    ...postTitleRules(fields.title),
    ...tagRules({
      taggedItem: fields.add_url ? { kind: 'url' } : null,
      addUrl: fields.link,
      selectCategory: type,
      button,
    }),
    ...allTagsRules(tags),
    [findZip(fields.zipcode) !== undefined, 'Please select your location.'],
  ])
  // A link is stored under `add_url` alone, so one that was sent without the flag is dropped.
  // `tagFrom` runs within this object, after the checks above.
  return {
    title: processHtml(fields.title),
    caption: fields.caption,
    tags: tags.join(','),
    post_type_id: fields.post_type_id,
    button_id: fields.button_id,
    link: fields.add_url ? fields.link : '',
    ...tagFrom(context),
    zipcode: fields.zipcode,
    ...allowedSchedule(context, storedKind('post'), before),
  }
}

function editPost(context: Save & Keeping, story_id: string) {
  // The lookup has to come before the update: it ties the id to the caller, and the post it
  // returns is what the new schedule is compared with.
  const post = ownPost(context, story_id)
  updatePost(context.db, post, postFrom(context, post))
  keepMedia(context, 'post', story_id)
  reviewAgain(context.db, 'post', story_id)
  return answer({ story_id }, { message: 'Post updated successfully.' })
}

export const writeEndpoints = [
  adding(feedcategoriesApi.FEED_ADD_FEED, 'post', postShape, {
    add(context) {
      const post_id = context.db.newId()
      // The id and the author stand after the spread, so nothing that `postFrom` returns could
      // replace them.
      insertPost(context.db, { ...postFrom(context), post_id, user_id: context.user.user_id })
      return answer({ story_id: post_id }, { message: 'Post added successfully.' })
    },
    idIn: ({ story_id }) => story_id,
    edit: editPost,
  }),

  creating(feedcategoriesApi.FEED_EDIT_DATA, { ...postShape, story_id: id, ...keptMediaShape }, (context) =>
    editPost(context, context.fields.story_id),
  ),

  signedIn(feedcategoriesApi.FEED_DELETE, { story_id: id }, (context) => {
    const { post_id } = ownPost(context, context.fields.story_id)
    deleteItem(context, { kind: 'post', id: post_id })
    return done('Post deleted successfully.')
  }),
]
