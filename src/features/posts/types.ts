import type { feedcategoriesApi } from '@/core/api/endpoints'
import type { ContentKind } from '@/features/content/kinds'
import type { CommentFields, SentComment } from '@/features/content/types'
import type { OfferFields } from '@/features/deals/types'
import type { Person } from '@/features/people/types'
import type { Media } from '@/toolkit/rules/media'
import type { ScheduleFields } from '@/toolkit/rules/schedule'

/** Who has posted something. */
interface SellerDetails {
  seller_id: string
  seller_name: string
  profile: string
  /** "1" for premium members. */
  is_subscription: string
  verified: string
}

/** What the post's own button opens. Flags are "1" or "0", and ids are "0" for none. */
interface TagFields {
  button_name: string
  post_type_id: string
  /** A web address. */
  link: string
  add_url: string
  tag_store: string
  tag_product: string
  product_id: string
  tag_event: string
  event_id: string
  tag_deals: string
  deals_id: string
  /** Some lists don't tell of jobs. */
  tag_job?: string
  job_id?: string
}

/** The community in whose list a row stands. */
export interface CommunityFields {
  community_id: string
  community_name: string
  community_image: string
  /** "1" if sharing into it costs something. */
  is_paid: string
}

/** Whatever has a card in the feed, in a community or in a premium tab, as the server sends it. */
export interface PostRow extends TagFields, Partial<CommunityFields>, Partial<OfferFields> {
  /**
   * The kind of thing. Each list has codes of its own for it: a post of the feed has none, and "1" is a product there and
   * a post in a community. A boosted profile has a code that means nothing else.
   */
  type?: string
  /** Of the thing itself. A post may have only a `story_id`, and a job a `job_id`. */
  id: string
  /** Names the row in likes, and that of a post in all else. */
  story_id: string
  /** Names the row when it is saved, unless its `feed_type` is 1. */
  share_id?: string
  feed_type?: 1 | '2'
  is_profile_boost?: string
  /** The author. */
  user_id: string
  sellerDetails: Partial<SellerDetails>
  create_at: string
  /** Both are HTML. */
  title: string
  caption: string
  path_images: string[]
  /** JSON text: the stills of the videos. */
  video_thumb?: string
  saved?: string
  story_like: string
  like_count: string
  comment_count: string
  share_count: string
  sharable_link: string
}

/** A post in a list of its author's, who also finds there those that nobody else sees. */
export interface OwnPostRow extends Partial<PostRow>, Partial<Pick<ScheduleFields, 'is_schedule'>> {
  story_id: string
  title: string
  /** Read by `readPostReview`. */
  story_status: string
  /** How many people have seen it. */
  view_log: string
}

/** A post as its page gets it. */
export interface PostRecord extends Omit<PostRow, 'id'> {
  /** "1" if the viewer follows the author. */
  follow: string
}

/** The lists whose codes a row's `type` can be of. */
export type PostList = 'FeedItemType' | 'SharePostType'

/** What has a card: a post, another thing that people post, or a boosted profile. */
export type CardKind = Exclude<ContentKind, 'community'>

/** A thing with a card, as all lists and the post's page know it. Made by `readPost`. */
export interface Post {
  /** Of the card, among those of all kinds. For a post, this is its id. */
  post_id: string
  kind: CardKind
  /** Of the thing itself, for its page. */
  item_id: string
  /** By which likes and counts name it. */
  story_id: string
  /** By which it is saved. If it is empty, that is the `story_id`. */
  share_id: string
  author: Person
  /** Set in the lists of communities. */
  community?: { id: string; name: string; image: string; isPaid: boolean }
  /** Both are HTML, and empty if nothing was written. */
  title: string
  caption: string
  /** UTC. */
  created_at: string
  media: Media[]
  likes: number
  /** Undefined, like the next three, where a row doesn't tell. */
  liked?: boolean
  saved?: boolean
  comments?: number
  shares?: number
  share_link: string
  /** The label of its own button. Empty if it has none. */
  button: string
  /** What that button opens. */
  link: string
  tag: { kind: ContentKind; id: string } | null
  post_type_id: string
  /** The price line of a deal. */
  offer?: OfferFields
}

export interface PostDetails extends Post {
  isFollowed: boolean
}

/** A comment or a reply to one. */
export interface PostCommentRecord extends SentComment {
  story_comment_id: string
  story_id: string
  story_comments_create_at: string
  /** A reply has none. */
  reply?: PostCommentRecord[]
}

export type FeedView = {
  story_id: string
  device_id: string
  zipcode: string
  /** What the post is tagged with: "1" a product, "2" a store, "3" an address, "" nothing. */
  feed_type: '1' | '2' | '3' | ''
  category_type: string
  /** "1" if a button was pressed, "" if the post was opened. */
  button: '1' | ''
  /** "1" for like, "2" for share, "3" for the post's own button and for opening the post. */
  button_type: '1' | '2' | '3'
  button_name: string
}

declare module '@/core/api/types' {
  interface Contracts {
    [feedcategoriesApi.FEED_ANALYTICS]: { fields: FeedView & { view: '1' } }
    [feedcategoriesApi.FEED_DETAIL]: { fields: { story_id: string }; answer: PostRecord }
    [feedcategoriesApi.LIKE_FEED]: { fields: { story_id: string; story_like: '0' | '1' } }
    /** A post is named by `story_id`, and any other row by `share_id`. */
    [feedcategoriesApi.FEED_SAVE]: { fields: { story_id?: string; share_id?: string; saved: '0' | '1' } }
    [feedcategoriesApi.SAVED_FEED_DATA]: { answer: Partial<PostRow>[] }
    [feedcategoriesApi.SELLER_FEED_LIST_DATA]: { fields: { seller_id: string }; answer: OwnPostRow[] }
    [feedcategoriesApi.FEED_COMMENT_LIST]: { fields: { story_id: string }; answer: PostCommentRecord[] }
    [feedcategoriesApi.FEED_COMMENT_ADD]: {
      fields: { story_id: string } & CommentFields
      answer: { comment_data: PostCommentRecord }
    }
    [feedcategoriesApi.FEED_COMMENT_DEL]: { fields: { story_id: string; story_comment_id: string } }
  }
}
