import { useEffect, useEffectEvent, useState } from 'react'
import { useUser } from '@/core/store/hooks'
import { useRequest } from '@/toolkit/screens/useRequest'
import type { CommentSource } from '../CommentSource'
import { publishedCount, shownComments } from '../shownComments'
import { withEdits, type Edits } from './withEdits'

const untouched: Edits = { added: [], removed: [] }

/** An item's comments as the user sees them, and the two ways to change them. */
export function useComments(source: CommentSource, onCount?: (count: number) => void) {
  const user = useUser()
  // The item's own record may be on its way under its key.
  const request = useRequest(source.list, `comments of ${source.key}`, source.reloading)
  const [edits, setEdits] = useState(untouched)
  const all = withEdits(request.data ?? [], edits)

  // Until the list has come, a count would only be that of the user's own comments.
  const isLoaded = request.data !== null || request.state === 'done'
  const report = useEffectEvent(() => onCount?.(publishedCount(all)))
  useEffect(() => {
    if (isLoaded && edits !== untouched) report()
  }, [isLoaded, edits])

  /** Resolves with whether the server has taken it. */
  async function add(text: string, parentId: string) {
    const status = user?.user_comment === '0' ? '1' : '0'
    const { ok, sent, data: comment } = await source.add({ comment: text, status, replay_id: parentId })
    if (ok && comment) setEdits((before) => ({ ...before, added: [...before.added, { comment, parentId }] }))
    // The comment answered may have been deleted, or only the answer got lost and the new one stands there.
    else if (sent) request.reload()
    return ok
  }

  /** The row goes at once, and comes back if that fails. */
  async function remove(id: string) {
    setEdits((before) => ({ ...before, removed: [...before.removed, id] }))
    const { ok } = await source.remove(id)
    if (!ok) setEdits((before) => ({ ...before, removed: before.removed.filter((other) => other !== id) }))
  }

  return { request, comments: shownComments(all, user?.user_id), add, remove }
}
