import type { ContentKind } from '@/features/content/kinds'
import { plainText } from '@/toolkit/rules/richText'
import { beginningOf } from '@/toolkit/rules/shortForms'
import type { Database } from '../../storage/database'
import { searchText } from '../../storage/searchWords'
import { reviewStates } from '../content/kinds'
import type { StoredSchedule } from '../content/schedule'

/** A row of the table. */
export interface StoredPost extends StoredSchedule {
  post_id: string
  user_id: string
  post_status: string
  /** Both are HTML. */
  title: string
  caption: string
  /** The beginning of the title, without its markup. */
  name: string
  /** Joined by commas. */
  tags: string
  /** "0" for none. */
  post_type_id: string
  button_id: string
  link: string
  /** What it is tagged with; "profile" stands for the author's store. Empty without a tag. */
  tag_kind: ContentKind | ''
  tag_id: string
  /** JSON lists of the names of its files. */
  media: string
  video_thumbs: string
  zipcode: string
  created_at: string
  search_text: string
}

/** What a post is saved with. The rest is worked out, or has a default. */
export type PostFields = Partial<Omit<StoredPost, 'post_id' | 'user_id' | 'name' | 'search_text'>> &
  Pick<StoredPost, 'title'>

/** The columns that follow from others: what notices call the post, and the words by which it is found. */
function derived({ title, caption = '', tags = '' }: Pick<PostFields, 'title' | 'caption' | 'tags'>) {
  const shown = plainText(title)
  return { name: beginningOf(shown, 60), search_text: searchText(shown, plainText(caption), tags) }
}

type NewPost = PostFields & Pick<StoredPost, 'post_id' | 'user_id' | 'zipcode' | 'created_at'>

export const insertPost = (db: Database, post: NewPost) =>
  db.insert('post', { post_status: reviewStates.approved, ...post, ...derived(post) })

export const storedPost = (db: Database, post_id: string) =>
  db.get<StoredPost>('SELECT * FROM post WHERE post_id = ?', post_id)

/** Changes a post, and with it what notices and searches have of it. */
export function updatePost(db: Database, post: StoredPost, changes: Partial<PostFields>) {
  db.update('post', { post_id: post.post_id }, { ...changes, ...derived({ ...post, ...changes }) })
}
