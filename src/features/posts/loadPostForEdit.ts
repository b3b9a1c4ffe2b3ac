import type { AppThunk } from '@/core/store/state'
import { scheduleFromRecord } from '@/toolkit/rules/schedule'
import { mediaFromRecord } from '@/toolkit/upload/mediaItems'
import { buttonsOf } from './rules/writing'
import { changePost, emptyPost, fetchfeedCategories } from './write/postFormSlice'
import { readTag } from './write/readThings'
import { getfeedData } from './write/requests'
import type { PostDraft, PostType, StoryToEdit } from './write/types'

/** A post as the draft of its edit. Saved as it stands, it changes nothing. */
function draftOf(story: StoryToEdit, types: readonly PostType[]): PostDraft {
  const type = types.find(({ type_id }) => type_id === story.post_type_id) ?? null
  return {
    ...emptyPost,
    storyid: story.story_id,
    feedTitle: story.title,
    feedCaption: story.caption,
    uploadImage: mediaFromRecord({ path_images: story.path_images, video_thumb: story.video_thumb }),
    taggedItem: readTag(story),
    addUrl: story.link,
    selectCategory: type,
    button: buttonsOf(type).find(({ button_id }) => button_id === story.button_id) ?? null,
    FeedTags: story.tags,
    schedule: scheduleFromRecord(story),
  }
}

/**
 * Makes one of the user's posts the draft of the post form, whole and at once. Gives false if it can't be edited, which
 * the request has told. `isWanted` keeps a late answer from replacing a draft that was begun in the meantime.
 *
 * Screens don't call it: `navigate('FeedAdd', { story_id })` opens the form, which does.
 */
export const loadPostForEdit =
  (story_id: string, isWanted = () => true): AppThunk<boolean> =>
  async (dispatch, getState) => {
    const zipcode = getState().user.userData?.zipcode ?? ''
    const [story, types] = await Promise.all([getfeedData({ story_id, zipcode }), dispatch(fetchfeedCategories())])
    if (!story.ok || !story.data || !types.ok || !isWanted()) return false
    dispatch(changePost(draftOf(story.data, types.data ?? [])))
    return true
  }
