import { readOutcome, type Outcome } from '@/core/api/answer'
import type { AppThunk } from '@/core/store/state'
import { mediaToEdit } from '@/features/content/itemMedia'
import { scheduleFromRecord } from '@/toolkit/rules/schedule'
import { tagsOf } from '@/toolkit/rules/tags'
import type { MediaItem } from '@/toolkit/upload/types'
import { buttonsOf } from './rules/writing'
import { readTag } from './write/readThings'
import { fetchfeedCategories, getStory } from './write/requests'
import type { PostDraft, PostType, StoryToEdit } from './write/types'

function draftOf(story: StoryToEdit, media: MediaItem[], types: readonly PostType[]): PostDraft {
  const type = types.find(({ type_id }) => type_id === story.post_type_id) ?? null
  return {
    storyid: story.story_id,
    feedTitle: story.title,
    feedCaption: story.caption,
    uploadImage: media,
    mediaBefore: media,
    taggedItem: readTag(story),
    addUrl: story.link,
    selectCategory: type,
    button: buttonsOf(type).find(({ button_id }) => button_id === story.button_id) ?? null,
    FeedTags: tagsOf(story.tags),
    schedule: scheduleFromRecord(story),
    place: story.zipcode ? { zip: story.zipcode, address: story.location ?? '' } : null,
  }
}

/**
 * One of the user's posts as the draft of its edit. Saved as it stands, it changes nothing. Other screens needn't call
 * this: `navigate('FeedAdd', { story_id })` opens the form, which does.
 */
export const loadPostForEdit =
  (story_id: string): AppThunk<Outcome<PostDraft>> =>
  async (dispatch) => {
    const [story, types] = await Promise.all([getStory(story_id), fetchfeedCategories()])
    const problem = [story, types].find(({ ok }) => !ok)
    if (problem) return { ...problem, data: null }
    return readOutcome(story, (record) =>
      draftOf(record, dispatch(mediaToEdit('post', story_id, record)), types.data ?? []),
    )
  }
