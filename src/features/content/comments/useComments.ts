import { useEffect, useEffectEvent, useState } from 'react'
import type { Outcome } from '@/core/api/answer'
import { useUser } from '@/core/store/hooks'
import { moment } from '@/core/store/recordsSlice'
import { nameOf } from '@/toolkit/rules/nameOf'
import { useRequest } from '@/toolkit/screens/useRequest'
import type { CommentSource } from '../CommentSource'
import { publishedCount, shownComments } from '../shownComments'
import { withEdits, type Edits, type LoadedComments } from './withEdits'

/** What becomes of a person's comments: all see them at once, or after a look at them, or there are none. */
const standings = { trusted: '0', reviewed: '1', barred: '2' }

const untouched: Edits = { added: [], removed: [] }

async function listNow({ list }: CommentSource): Promise<Outcome<LoadedComments>> {
  const askedAt = moment()
  const outcome = await list()
  return { ...outcome, data: outcome.data && { comments: outcome.data, askedAt } }
}

/** An item's comments as the user sees them, and the two ways to change them. */
export function useComments(source: CommentSource, onCount?: (count: number) => void) {
  const user = useUser()
  const standing = nameOf(standings, user?.user_comment)
  // The item's own record may be on its way under its key.
  const request = useRequest(() => listNow(source), `comments of ${source.key}`, source.reloading)
  const [edits, setEdits] = useState(untouched)
  const all = withEdits(request.data, edits)

  // Until the list has come, a count would only be that of the user's own comments.
  const isLoaded = request.data !== null || request.state === 'done'
  const report = useEffectEvent(() => onCount?.(publishedCount(all)))
  useEffect(() => {
    if (isLoaded && edits !== untouched) report()
  }, [isLoaded, request.data, edits])

  /** Resolves with whether the server has taken it. Sent again after a lost answer from the same `box`, it is one comment. */
  async function add(text: string, parentId: string, box: string) {
    const status = standing === 'trusted' ? '1' : '0'
    const { ok, sent, data: comment } = await source.add({ comment: text, status, replay_id: parentId }, box)
    const edit = comment && { comment, parentId, at: moment() }
    if (ok && edit) setEdits((before) => ({ ...before, added: [...before.added, edit] }))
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

  return {
    request,
    comments: shownComments(all, user?.user_id),
    lastWritten,
    isBarred: standing === 'barred',
    add,
    remove,
  }
}
