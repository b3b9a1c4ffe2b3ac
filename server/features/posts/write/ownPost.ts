import { requireOwner, type SignedInContext } from '../../../api/endpoints'
import { storedPost, type StoredPost } from '../posts'
import { requireVisible } from '../visiblePost'

/** A post that only its author may load for editing, change or delete. Refuses the request of anybody else. */
export function ownPost({ db, user }: Pick<SignedInContext, 'db' | 'user'>, post_id: string): StoredPost {
  requireVisible(db, { kind: 'post', id: post_id }, user.user_id)
  const post = storedPost(db, post_id)!
  requireOwner(user, post.user_id)
  return post
}
