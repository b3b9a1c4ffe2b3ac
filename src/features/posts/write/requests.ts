import { unanswered } from '@/core/api/answer'
import { client } from '@/core/api/client'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { reportFailure } from '@/core/api/requestProblems'
import { editing } from '@/features/content/editing'
import { parseObjectToArray } from '@/toolkit/rules/json'
import { pick } from '@/toolkit/rules/pick'

export const fetchfeedCategories = post(feedcategoriesApi.FEED_CATEGORY_LIST)

/** The form shows a refusal of these, in its place. */
export const addfeedProduct = post(feedcategoriesApi.FEED_ADD_FEED, { once: true, quiet: true })
export const editfeedData = editing('story_id', post(feedcategoriesApi.FEED_EDIT_DATA, { once: true, quiet: true }))
const getfeedData = post(feedcategoriesApi.FEED_FETCH_DATA, { quiet: true })
const getOwnPosts = post(feedcategoriesApi.FEED_FETCH_USER_FEED, { quiet: true })

/** A post to edit. Only the list of its author's posts tells its media. */
export async function getStory(story_id: string) {
  const story = await getfeedData({ story_id, zipcode: client.currentUser()?.zipcode ?? '' })
  if (!story.ok || !story.data?.story_id) return { ...story, data: null }
  const posts = await getOwnPosts()
  if (posts.failure) return { ...posts, data: null }
  const row = parseObjectToArray(posts.data).find((one) => one.story_id === story_id)
  if (row) return { ...story, data: { ...story.data, ...pick(row, 'path_images', 'video_thumb') } }
  // Taken for one without photos, it would lose them with the next edit.
  return unanswered('status', reportFailure('status', {}))
}

export const fetchfeedProduct = post(feedcategoriesApi.FEED_PRODUCT_LIST)
export const fetchfeedEvents = post(feedcategoriesApi.FEED_EVENTS_LIST)
export const fetchfeedDeals = post(feedcategoriesApi.FEED_DEALS_LIST)
export const fetchfeedJob = post(feedcategoriesApi.FEED_JOB_LIST)
