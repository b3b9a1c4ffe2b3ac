import { recordKind } from '@/core/store/recordKind'
import type { Post } from './types'

export const posts = recordKind<Post>('post', { idOf: (post) => post.post_id, counts: { liked: 'likes' } })
