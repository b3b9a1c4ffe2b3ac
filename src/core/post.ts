import { showRefusal, toOutcome, unanswered, type Outcome } from './answer'
import { checkInternet, sayOffline } from './checkInternet'
import { RequestError, send, type SendOptions } from './client'
import type { Fields } from './fields'
import { showFailure } from './requestFailure'
import type { ResponseEnvelope } from './types'

interface PostOptions {
  method?: SendOptions['method']
  /** Names the call where its refusals are handled in a way of their own. */
  label?: string
  /** Says nothing when the server refuses. */
  quiet?: boolean
  /** Sends without asking whether the phone is online: being offline then stays silent. */
  ungated?: boolean
}

/** The fields, which can be left out where none is required, and the API version of an older product's server side. */
type Arguments<Sent> = Partial<Sent> extends Sent ? [fields?: Sent, phase?: string] : [fields: Sent, phase?: string]

/**
 * A request whose answer only its caller needs. It never rejects: the outcome tells a refusal from a request that
 * never left. A list or record that is missing counts as a refusal.
 */
export function post<Data, Sent extends Fields = Fields>(
  url: string,
  { method, label, quiet, ungated }: PostOptions = {},
) {
  return async (...[fields, phase]: Arguments<Sent>): Promise<Outcome<Data>> => {
    if (!ungated && !(await checkInternet())) return unanswered('offline')
    try {
      const answer = (await send(url, { method, fields, phase })) as ResponseEnvelope<Data>
      if (!quiet) showRefusal(answer, label)
      const outcome = toOutcome(answer)
      return outcome.data === null ? { ...outcome, ok: false } : outcome
    } catch (error) {
      if (!(error instanceof RequestError)) throw error
      const sent = error.reason !== 'network'
      // The phone may count itself online where nothing gets through.
      if (sent || ungated) showFailure(error, label)
      else sayOffline()
      return unanswered(error.reason, sent)
    }
  }
}

/** The same for what is read without a body. */
export const get = <Data>(url: string, options: Omit<PostOptions, 'method'> = {}) =>
  post<Data>(url, { ...options, method: 'GET' })
