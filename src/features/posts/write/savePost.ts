import { foundNothing, type Outcome } from '@/core/api/answer'
import type { Grouping } from '@/core/store/drafts'
import type { AppState, AppThunk } from '@/core/store/state'
import { getCityAndState } from '@/features/accounts/requests'
import type { ZipcodePlace } from '@/features/accounts/types'
import { mediaToSave } from '@/features/content/itemMedia'
import type { Problem } from '@/toolkit/forms/problemOf'
import { takeLatest } from '@/toolkit/forms/takeLatest'
import { flagOf } from '@/toolkit/rules/presence'
import { processHtml } from '@/toolkit/rules/processHtml'
import { scheduleFields } from '@/toolkit/rules/schedule'
import { loadPostForEdit } from '../loadPostForEdit'
import { postKind } from '../postKind'
import { tagHasGone } from '../rules/writing'
import { fillPost, postZip } from './postFormSlice'
import { addfeedProduct, editfeedData } from './requests'
import type { PostDraft, StoryFields, TaggableKind } from './types'

const grouping: Grouping<keyof PostDraft> = {
  together: [
    // What is tagged says of what type the post is.
    ['taggedItem', 'addUrl', 'selectCategory', 'button'],
    ['uploadImage', 'mediaBefore'],
  ],
  lists: { FeedTags: '' },
}

function tagFields({ taggedItem: tag, addUrl }: PostDraft) {
  const hasTag = (kind: string) => flagOf(tag?.kind === kind)
  const idOf = (kind: TaggableKind) => (tag?.kind === kind ? tag.id : '')
  return {
    tag_product: hasTag('product'),
    tag_job: hasTag('job'),
    tag_deals: hasTag('deal'),
    tag_event: hasTag('event'),
    add_url: hasTag('url'),
    tag_store: hasTag('store'),
    product_id: idOf('product'),
    event_id: idOf('event'),
    job_id: idOf('job'),
    deals_id: idOf('deal'),
    link: tag?.kind === 'url' ? addUrl.trim() : '',
  } as const
}

function storyFields(state: AppState, place: ZipcodePlace): StoryFields {
  const { user, feedcategoryList: draft } = state
  return {
    post_type_id: draft.selectCategory?.type_id ?? '0',
    ...tagFields(draft),
    caption: draft.feedCaption,
    title: processHtml(draft.feedTitle),
    image_type: '1',
    video: '',
    zipcode: postZip(state),
    post_about: '1',
    external_link: '',
    store_id: user.userData?.user_id ?? '',
    store_name: user.userData?.first_name ?? '',
    button_id: draft.button?.button_id ?? '0',
    tags: draft.FeedTags.join(','),
    ...scheduleFields(draft.schedule),
    city_id: place.city_id,
    state_id: place.state_id,
  }
}

const noPlace = { ok: false, message: 'Please select your location.' } as const

type Saved = { ok: true; story_id: string } | ({ ok: false } & Partial<Problem<'taggedItem'>>)

/** Why the server has refused the draft. */
function refusalOf({ failure, message }: Outcome<unknown>, { taggedItem: tag }: PostDraft): Saved {
  if (failure) return { ok: false }
  if (message !== tagHasGone || !tag || !('name' in tag)) return { ok: false, message }
  return { ok: false, field: 'taggedItem', message: message.replace('What you have tagged', `“${tag.name}”`) }
}

/**
 * Saves the draft and sends its new media after it. Whatever goes wrong leaves it as it was. A `message` has not been told
 * yet.
 */
export const savePost = (): AppThunk<Saved> => async (dispatch, getState) => {
  const { storyid } = getState().feedcategoryList
  const latest = storyid && (await dispatch(takeLatest(() => dispatch(loadPostForEdit(storyid)), fillPost, grouping)))
  if (latest && latest.failure) return { ok: false }

  const zipcode = postZip(getState())
  if (!zipcode) return noPlace
  const place = await getCityAndState({ zipcode })
  if (!place.ok || !place.data) return place.ok || foundNothing(place) ? noPlace : { ok: false }

  const state = getState()
  const draft = state.feedcategoryList
  const fields = storyFields(state, place.data)
  const media = dispatch(mediaToSave('post', draft.uploadImage, draft))

  const finish = (saved: { story_id: string } | null) => {
    dispatch(postKind.created())
    if (saved) media.follow(saved.story_id)
  }
  const options = { from: state.window, finish, holdsPhotos: media.holdsPhotos }
  const outcome = await (storyid
    ? media.withEdit(storyid, (kept) => editfeedData({ ...fields, ...kept, story_id: storyid }, options))
    : addfeedProduct(fields, options))
  const { ok, data } = outcome
  return ok && data ? { ok, story_id: data.story_id } : refusalOf(outcome, draft)
}
