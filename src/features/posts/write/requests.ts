import { client } from '@/core/api/client'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { editing } from '@/features/content/editing'

export const fetchfeedCategories = post(feedcategoriesApi.FEED_CATEGORY_LIST)

/** The form shows a refusal of these, in its place. */
export const addfeedProduct = post(feedcategoriesApi.FEED_ADD_FEED, { once: true, quiet: true })
export const editfeedData = editing('story_id', post(feedcategoriesApi.FEED_EDIT_DATA, { once: true, quiet: true }))
const getfeedData = post(feedcategoriesApi.FEED_FETCH_DATA, { quiet: true })
export const getStory = (story_id: string) => getfeedData({ story_id, zipcode: client.currentUser()?.zipcode ?? '' })

export const fetchfeedProduct = post(feedcategoriesApi.FEED_PRODUCT_LIST)
export const fetchfeedEvents = post(feedcategoriesApi.FEED_EVENTS_LIST)
export const fetchfeedDeals = post(feedcategoriesApi.FEED_DEALS_LIST)
export const fetchfeedJob = post(feedcategoriesApi.FEED_JOB_LIST)
