import type { UnknownAction } from '@reduxjs/toolkit'
import { foundNothing, type Outcome } from '../api/answer'
import { moment } from './recordsSlice'
import type { AppThunk } from './state'

/**
 * For what a slice holds because several screens read it: makes the thunk that asks for it and dispatches its data, or null
 * if there is none. A failure keeps what is there, and so does an answer that comes after that to a newer request.
 *
 *     export const fetchCategories = keepAnswer(getCategories, slice.actions.arrived)
 */
export function keepAnswer<Sent extends unknown[], Data>(
  ask: (...sent: Sent) => Promise<Outcome<Data>>,
  arrived: (data: Data | null) => UnknownAction,
) {
  let keptSince = 0
  return (...sent: Sent): AppThunk<Outcome<Data>> =>
    async (dispatch) => {
      const askedAt = moment()
      const outcome = await ask(...sent)
      if ((outcome.ok || foundNothing(outcome)) && askedAt > keptSince) {
        keptSince = askedAt
        dispatch(arrived(outcome.ok ? outcome.data : null))
      }
      return outcome
    }
}
