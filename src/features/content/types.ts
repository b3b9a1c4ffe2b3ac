import type { PublicUser } from '@/features/people/types'

/** A comment or a reply, whatever it is about. Each kind's endpoints have their own names for these fields. */
export interface Comment {
  id: string
  author: Pick<PublicUser, 'user_id' | 'first_name' | 'profile' | 'is_subscription'>
  text: string
  /** "1" published, "0" waiting for the reviewer. */
  status: string
  created_at: string
  /** Oldest first. A reply has none. */
  replies: Comment[]
}

/** What is sent of a new comment, beside the id of its item. */
export type CommentFields = {
  comment: string
  /** What the author expects it to become. The server decides. */
  status: '0' | '1'
  /** The comment that it answers, or empty. */
  replay_id: string
  /** The same when it is sent again, so that it stands there once. */
  attempt_id?: string
}
