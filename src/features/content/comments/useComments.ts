import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useUser } from '@/core/store/hooks'
import { newAttemptId } from '@/features/payments/newAttemptId'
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
  const unanswered = useRef<{ words: string; attempt_id: string }>(null)
  const all = withEdits(request.data ?? [], edits)

  // Until the list has come, a count would only be that of the user's own comments.
  const isLoaded = request.data !== null || request.state === 'done'
  const report = useEffectEvent(() => onCount?.(publishedCount(all)))
  useEffect(() => {
    if (isLoaded && edits !== untouched) report()
  }, [isLoaded, edits])

  /** Resolves with whether the server has taken it. The same words sent again after a lost answer are one comment. */
  async function add(text: string, parentId: string) {
    const words = `${parentId} ${text}`
    if (unanswered.current?.words !== words) unanswered.current = { words, attempt_id: newAttemptId() }
    const { attempt_id } = unanswered.current
    const status = user?.user_comment === '0' ? '1' : '0'
    const send = () => source.add({ comment: text, status, replay_id: parentId, attempt_id })

    const first = await send()
    // The connection broke under it, and only a repetition tells whether it has arrived.
    const { ok, sent, data: comment } = first.failure === 'network' ? await send() : first
    if (ok) unanswered.current = null
    if (ok && comment) setEdits((before) => ({ ...before, added: [...before.added, { comment, parentId }] }))
    // The comment answered may have been deleted, or the new one stands there without an answer.
    else if (sent) request.reload()
    return ok
  }

  /** The row goes at once, and comes back if that fails. */
  async function remove(id: string) {
    setEdits((before) => ({ ...before, removed: [...before.removed, id] }))
    const { ok, sent } = await source.remove(id)
    if (ok) return
    setEdits((before) => ({ ...before, removed: before.removed.filter((other) => other !== id) }))
    // Only the answer may have got lost.
    if (sent) request.reload()
  }

  const lastWritten = edits.added.findLast(({ parentId }) => parentId === '')?.comment

  return { request, comments: shownComments(all, user?.user_id), lastWritten, add, remove }
}
