import type { Middleware, UnknownAction } from '@reduxjs/toolkit'
import { endSession, goToLogin } from '../session/session'
import { ListenerNames } from '../signals/channels'
import { emit } from '../signals/eventBus'
import { isInvalidToken, type ResponseEnvelope } from '../types'
import { toOutcome, unanswered, type Outcome } from './answer'
import { apiCancelAll, apiEnd, apiError, apiStart, type ApiAction, type DispatchApi } from './apiCall'
import { checkInternet } from './checkInternet'
import { client, RequestError, send } from './client'
import { showFailure, showRefusal } from './requestProblems'

/** Requests that no screen is waiting for. An expired session doesn't open the login screen for these. */
const backgroundLabels = new Set(['USER_LOGIN', 'FETCH_SETTINGS', 'FETCH_ORDER_BADGE_COUNTS'])

const isApiAction = (action: unknown): action is ApiAction =>
  (action as UnknownAction).type === 'API' && typeof (action as UnknownAction).payload === 'object'

const failed = { data: null, status: false, message: '' }

/** Gives an answer without a status a null status and a message. */
function withStatus(answer: ResponseEnvelope): ResponseEnvelope {
  if ((answer.status ?? answer.success ?? null) !== null) return answer
  return { data: null, status: null, message: answer.message || 'Some error occurred' }
}

/** Closes the overlays that may be waiting for the request that failed. */
function closeWaitingOverlays() {
  emit(ListenerNames.MyLoaderListener.CLOSE_LOADER)
  emit(ListenerNames.ListingEventListener.LISTING_CLOSE_DROPOFF_SELECTOR)
  emit(ListenerNames.ConfirmOrderEventListener.CONFIRM_ORDER_CLOSE_DROPOFF_SELECTOR)
}

/** Sends the requests declared with `apiCall` and dispatches their start, outcome and end. */
export const apiMiddleware: Middleware<DispatchApi> = ({ dispatch }) => {
  let reads = new AbortController()

  const cancelReads = () => {
    reads.abort()
    reads = new AbortController()
  }

  const expireSession = (label: string) => {
    closeWaitingOverlays()
    dispatch(endSession())
    if (!backgroundLabels.has(label)) goToLogin()
  }

  async function perform({ call, param, navParams }: ApiAction['payload']): Promise<Outcome<unknown>> {
    const deliver = (res: ResponseEnvelope) => dispatch(call.success({ res, param, navParams }))

    if (!(await checkInternet())) {
      deliver(failed)
      return unanswered('offline')
    }

    const ask = () => {
      const signal = call.cancelable ? reads.signal : undefined
      return send(call.url, { method: call.method, fields: param, phase: navParams.phase, signal })
    }

    dispatch(apiStart(call.label))
    const caller = client.currentUser()
    try {
      let received = await ask()
      if (isInvalidToken(received)) {
        // A late answer to a request from an earlier login must not end the current one.
        if (client.currentUser()?.access_token === caller?.access_token) expireSession(call.label)
        // Repeat the request as a guest, who may be allowed to read this too.
        if (caller && !client.currentUser()) received = await ask()
      }
      showRefusal(received, call.label)
      const answer = withStatus(received)
      deliver(answer)
      return toOutcome(answer)
    } catch (error) {
      if (!(error instanceof RequestError)) throw error
      const { reason, status } = error
      deliver(failed)
      if (reason !== 'cancelled') {
        closeWaitingOverlays()
        showFailure(error, call.label)
      }
      dispatch(apiError({ reason, status }))
      if (status === 403) dispatch(call.failure({ status }))
      return unanswered(reason)
    } finally {
      dispatch(apiEnd(call.label))
    }
  }

  return (next) => (action) => {
    const result = next(action)
    if (apiCancelAll.match(action)) cancelReads()
    return isApiAction(action) ? perform(action.payload) : result
  }
}
