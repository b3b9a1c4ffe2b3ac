import type { Person, PublicUser } from '@/features/people/types'

/** A comment or a reply, whatever it is about. Each kind's endpoints have their own names for these fields. */
export interface Comment {
  id: string
  author: Person
  text: string
  /** A pending one waits for the reviewer. */
  state: 'published' | 'pending' | 'hidden'
  created_at: string
  /** Oldest first. A reply has none. */
  replies: Comment[]
}

/** What the comments of every kind are sent with. Their own id, their item's and their time have names of the kind's own. */
export interface SentComment extends Pick<PublicUser, 'user_id' | 'first_name' | 'is_subscription'> {
  last_name?: string
  /** The picture has two names. */
  profile_img: string
  profile: string
  comment: string
  /** "1" published, "0" waiting for the reviewer. */
  status: string
}

/** What is sent of a new comment, beside the id of its item. */
export type CommentFields = {
  comment: string
  /** What the author expects it to become. The server decides. */
  status: '0' | '1'
  /** The comment that it answers, or empty. */
  replay_id: string
}
