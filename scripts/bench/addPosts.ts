import { insertPost, type StoredPost } from '../../server/features/posts/posts'
import type { TestBackend } from '../../server/testing'
import { ago, hour } from '../../server/time'
import { ownPictures } from './ownPictures'

/** Fills the neighbourhood up to a size with copies of the demo's posts, each an hour older than the one before. */
export function addPosts({ db }: TestBackend, size: number) {
  const posts = db.all<StoredPost>(`SELECT * FROM post WHERE post_status = '1' AND due_at = ''`)
  const copies = Array.from({ length: size - posts.length }, (_, copy) => {
    const { name: __, search_text: ___, ...post } = posts[copy % posts.length]!
    const media = ownPictures(post.media, copy)
    return { ...post, post_id: db.newId(), media, created_at: ago((posts.length + copy) * hour) }
  })
  db.transaction(() => copies.forEach((copy) => insertPost(db, copy)))
  return copies
}
