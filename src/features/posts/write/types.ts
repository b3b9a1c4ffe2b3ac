import type { feedcategoriesApi } from '@/core/api/endpoints'
import type { LocationRecord } from '@/core/types'
import type { Media, MediaFields } from '@/toolkit/rules/media'
import type { Schedule, ScheduleFields } from '@/toolkit/rules/schedule'
import type { KeptMedia, MediaDraft, MediaItem } from '@/toolkit/upload/types'
import type { OwnPostRow } from '../types'

/** What a post can invite its readers to do. */
export interface PostButton {
  button_id: string
  button_name: string
}

export interface PostType {
  type_id: string
  type_name: string
  /** Empty, or a list, where the type has none. */
  button: PostButton[] | ''
}

export type TaggableKind = 'product' | 'event' | 'deal' | 'job'

/** One of the author's own things. */
export interface TaggedThing {
  kind: TaggableKind
  id: string
  name: string
  media?: Media
}

/** A post has one of these at most: a thing, a link, or its author's store. */
export type PostTag = TaggedThing | { kind: 'url' } | { kind: 'store' }

/** The post that is being written. */
export interface PostDraft extends MediaDraft {
  /** Both are HTML. */
  feedTitle: string
  feedCaption: string
  uploadImage: MediaItem[]
  taggedItem: PostTag | null
  addUrl: string
  selectCategory: PostType | null
  button: PostButton | null
  /** The keywords. */
  FeedTags: string[]
  schedule: Schedule
  /** Empty for a new post. */
  storyid: string
  /** That of an edited post. Read it with `postZip`. */
  place: Pick<LocationRecord, 'zip' | 'address'> | null
}

type Flag = '0' | '1'

/** Which of them a post has. All are "0" for a post without a tag. */
type TagFlags = Record<`tag_${'store' | 'product' | 'event' | 'deals' | 'job'}` | 'add_url', Flag>

type TagIds = Record<'product_id' | 'event_id' | 'deals_id' | 'job_id', string>

/** A post as the form sends it. */
export type StoryFields = TagFlags &
  TagIds &
  ScheduleFields &
  Record<'title' | 'caption' | 'link' | 'tags' | 'post_type_id' | 'button_id' | 'zipcode', string> &
  Record<'city_id' | 'state_id' | 'store_id' | 'store_name' | 'video' | 'external_link', string> & {
    image_type: '1'
    post_about: '1'
  }

export interface ProductChoice extends Pick<MediaFields, 'video_thumb'> {
  product_id: string
  Product_name: string
  image: string
  image_thumb: string
}

export interface EventChoice {
  event_id: string
  event_name: string
  image: string
}

export interface DealChoice {
  deals_id: string
  deals_name: string
  image: string
}

export interface JobChoice {
  id: string
  title: string
  company_logo: string
}

/** A post as its edit begins. */
export interface StoryToEdit
  extends
    TagFlags,
    ScheduleFields,
    Record<'story_id' | 'title' | 'caption' | 'link' | 'tags' | 'post_type_id' | 'button_id', string> {
  zipcode?: string
  /** Its town: "Maplewood, NJ". */
  location?: string
  /** The tagged thing, if it is one of that kind and still there. */
  productDetail: ProductChoice | null
  eventDetail: EventChoice | null
  dealsDetail: DealChoice | null
  jobDetail: { job_id: string; job_name: string } | null
  /** The picture of the tagged job. */
  company_logo: string
}

declare module '@/core/api/types' {
  interface Contracts {
    [feedcategoriesApi.FEED_CATEGORY_LIST]: { answer: PostType[] }
    [feedcategoriesApi.FEED_FETCH_BUTTON]: { answer: PostButton[] }
    [feedcategoriesApi.FEED_PRODUCT_LIST]: { answer: ProductChoice[] }
    [feedcategoriesApi.FEED_EVENTS_LIST]: { answer: EventChoice[] }
    [feedcategoriesApi.FEED_DEALS_LIST]: { answer: DealChoice[] }
    [feedcategoriesApi.FEED_JOB_LIST]: { answer: JobChoice[] }
    [feedcategoriesApi.FEED_ADD_FEED]: { fields: StoryFields; answer: { story_id: string } }
    [feedcategoriesApi.FEED_FETCH_DATA]: { fields: { story_id: string; zipcode: string }; answer: StoryToEdit }
    [feedcategoriesApi.FEED_EDIT_DATA]: {
      fields: StoryFields & KeptMedia & { story_id: string }
      answer: { story_id: string }
    }
    [feedcategoriesApi.FEED_FETCH_USER_FEED]: { answer: OwnPostRow[] }
    [feedcategoriesApi.FEED_DELETE]: { fields: { story_id: string } }
  }
}
