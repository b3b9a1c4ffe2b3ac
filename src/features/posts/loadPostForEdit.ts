import { readOutcome, type Outcome } from '@/core/api/answer'
import { client } from '@/core/api/client'
import { scheduleFromRecord } from '@/toolkit/rules/schedule'
import { mediaFromRecord } from '@/toolkit/upload/mediaItems'
import { buttonsOf } from './rules/writing'
import { emptyPost } from './write/postFormSlice'
import { readTag } from './write/readThings'
import { fetchfeedCategories, getfeedData } from './write/requests'
import type { PostDraft, PostType, StoryToEdit } from './write/types'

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
 * One of the user's posts as the draft of its edit. Saved as it stands, it changes nothing. Other screens needn't call
 * this: `navigate('FeedAdd', { story_id })` opens the form, which does.
 */
export async function loadPostForEdit(story_id: string): Promise<Outcome<PostDraft>> {
  const zipcode = client.currentUser()?.zipcode ?? ''
  const [story, types] = await Promise.all([getfeedData({ story_id, zipcode }), fetchfeedCategories()])
  const problem = [story, types].find(({ ok }) => !ok)
  if (problem) return { ...problem, data: null }
  return readOutcome(story, (record) => draftOf(record, types.data ?? []))
}
