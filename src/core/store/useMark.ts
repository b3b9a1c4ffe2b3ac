import { useAppDispatch } from './hooks'
import type { FieldHolding, RecordKind } from './recordKind'
import { setMark, type SendMark } from './setMark'

/**
 * A like, follow or save. It changes at once in every list and page that shows the record, and changes back when refused.
 *
 *     const setLiked = useMark(posts, post.story_id, 'liked', (on) => likePost(post.story_id, on))
 *     <Heart filled={post.liked} onPress={() => setLiked(!post.liked)} />
 */
export function useMark<Thing extends object>(
  kind: RecordKind<Thing>,
  id: string,
  field: FieldHolding<Thing, boolean>,
  send: SendMark,
) {
  const dispatch = useAppDispatch()
  return (on: boolean) => void dispatch(setMark(kind, id, field, on, send))
}
