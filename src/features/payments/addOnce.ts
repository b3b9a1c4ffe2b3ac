import type { UnknownAction } from '@reduxjs/toolkit'
import type { Outcome } from '@/core/api/answer'
import { closeAttempts, newAttemptId } from '@/core/api/attempts'
import type { AppThunk } from '@/core/store/state'
import type { AddedOnce } from './types'

interface Adding<Data> {
  draft: AddedOnce
  /** The action that changes the draft. */
  change: (changes: AddedOnce) => UnknownAction
  /** A request that is declared with `once`. */
  add: (attempt_id: string) => Promise<Outcome<Data>>
  /** Makes what was added into what the draft is now. */
  edit: (added: Data) => Promise<Outcome<Data>>
}

/**
 * Adds the record of a draft once, however often it is sent. If an earlier try has added it, although its answer was lost,
 * that record is changed into what the draft is now.
 */
export const addOnce =
  <Data>({ draft, change, add, edit }: Adding<Data>): AppThunk<Outcome<Data>> =>
  async (dispatch) => {
    const attempt_id = draft.attempt_id || newAttemptId()
    dispatch(change({ attempt_id }))
    const outcome = await add(attempt_id)
    if (!outcome.isAdded || !outcome.data) return outcome
    const edited = await edit(outcome.data)
    if (edited.ok) await closeAttempts([attempt_id])
    return edited
  }
