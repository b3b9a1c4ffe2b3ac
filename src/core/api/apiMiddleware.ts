import type { Middleware, UnknownAction } from '@reduxjs/toolkit'
import { unreadable, type Outcome } from './answer'
import { apiCancelAll, apiEnd, apiStart, successOf, type ApiAction, type DispatchApi } from './apiCall'
import { ask } from './ask'
import { reportFailure } from './requestProblems'

const isApiAction = (action: unknown): action is ApiAction =>
  (action as UnknownAction).type === 'API' && typeof (action as UnknownAction).payload === 'object'

/** A request that is under way. */
interface Turn {
  label: string
  question: string
  isNewest: boolean
  /** A newer request asks something else, or has its answer already. */
  isOutdated: boolean
}

/** Sends the requests declared with `apiCall` and dispatches their start, outcome and end. */
export const apiMiddleware: Middleware<DispatchApi> = ({ dispatch }) => {
  const turns = new Set<Turn>()
  let reads = new AbortController()

  async function perform({ call, param, navParams }: ApiAction['payload']): Promise<Outcome<unknown>> {
    const { label } = call
    const turn = { label, question: JSON.stringify(param), isNewest: true, isOutdated: false }
    const earlier = [...turns].filter((other) => other.label === label)
    for (const other of earlier) {
      other.isNewest = false
      other.isOutdated ||= other.question !== turn.question
    }

    turns.add(turn)
    dispatch(apiStart(label))
    const signal = call.cancelable ? reads.signal : undefined
    let outcome = await ask(call, param, { phase: navParams.phase, signal })
    turns.delete(turn)

    const { ok, failure, data, message, advData, suggestionData } = outcome
    if (ok) for (const other of earlier) other.isOutdated = true
    const isWrite = call.cumulative || call.uncertain || call.logsIn
    // Where two screens ask the same, the first one needn't wait for the second answer.
    const counts = isWrite || turn.isNewest || (ok && !turn.isOutdated)
    try {
      const res = { status: ok, data, message, advData, suggestionData }
      if (counts && failure !== 'overtaken') dispatch(successOf(label)({ res, param, navParams }))
    } catch (error) {
      // A reducer couldn't read the answer.
      outcome = { ...unreadable(error), message: reportFailure('status', call) }
    }
    if (turn.isNewest) dispatch(apiEnd(label))
    return outcome
  }

  return (next) => (action) => {
    const result = next(action)
    if (apiCancelAll.match(action)) {
      reads.abort()
      reads = new AbortController()
    }
    return isApiAction(action) ? perform(action.payload) : result
  }
}
