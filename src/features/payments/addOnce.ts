import type { UnknownAction } from '@reduxjs/toolkit'
import type { Outcome } from '@/core/api/answer'
import type { AppThunk } from '@/core/store/state'
import { newAttemptId } from './newAttemptId'
import type { AddedOnce } from './types'

interface Adding<Data> {
  draft: AddedOnce
  /** The action that changes the draft. */
  change: (changes: AddedOnce) => UnknownAction
  add: (attempt_id: string) => Promise<Outcome<Data>>
  /** Makes what was added into what the draft is now. */
  edit: (added: Data) => Promise<Outcome<Data>>
}

/**
 * Adds the record of a draft once, however often it is sent. All tries are one attempt, so that a lost answer makes no
 * second record and no second charge. A later try only gets the first answer again, whatever has been changed since: an
 * edit follows it.
 */
export const addOnce =
  <Data>({ draft, change, add, edit }: Adding<Data>): AppThunk<Outcome<Data>> =>
  async (dispatch) => {
    const { attempt_id: earlier } = draft
    const attempt_id = earlier || newAttemptId()
    dispatch(change({ attempt_id }))
    const outcome = await add(attempt_id)
    const isLost = outcome.sent && outcome.failure !== undefined
    if (!earlier && !outcome.ok && !isLost) dispatch(change({ attempt_id: '' }))
    return earlier && outcome.ok && outcome.data ? edit(outcome.data) : outcome
  }
