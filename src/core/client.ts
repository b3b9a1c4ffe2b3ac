import { APIConstants } from './config'
import { ApiPhaseGenerator } from './endpoints'
import { toFormData, toQuery, type Fields } from './fields'
import type { ResponseEnvelope, UserRecord } from './types'

/** Why a request brought no answer of the server. */
export class RequestError extends Error {
  constructor(
    readonly reason: 'timeout' | 'network' | 'cancelled' | 'status',
    message: string,
    readonly status?: number,
  ) {
    super(message)
  }
}

export interface SendOptions {
  method?: 'GET' | 'POST' | 'DELETE'
  fields?: Fields
  /** API version of an older product's server side. */
  phase?: string
  signal?: AbortSignal
}

export const client = {
  /** Put before addresses that are only a path: the browser knows its own server, tests name theirs. */
  address: '',
  /** Who is logged in; the store answers it. */
  currentUser: (): UserRecord | null => null,
}

/** The caller's proof, and their id where the request names nobody else. */
function withSession(fields: Fields): Fields {
  const user = client.currentUser()
  return user ? { user_id: user.user_id, ...fields, access_token: user.access_token } : fields
}

const isEnvelope = (body: unknown): body is ResponseEnvelope => typeof body === 'object' && body !== null

/** Sends one request to the marketplace server and gives its answer; throws a `RequestError` when there is none. */
export async function send(
  url: string,
  { method = 'POST', fields = {}, phase, signal }: SendOptions = {},
): Promise<ResponseEnvelope> {
  const abort = new AbortController()
  const cancel = () => abort.abort('cancelled')
  const timer = setTimeout(() => abort.abort('timeout'), APIConstants.timeout)
  signal?.addEventListener('abort', cancel)

  try {
    const sent = withSession(fields)
    const address = client.address + (phase ? ApiPhaseGenerator(phase, url) : url)
    // No content type of our own: the platform writes the form's boundary into it.
    const response = await (method === 'POST'
      ? fetch(address, { method, body: await toFormData(sent), signal: abort.signal })
      : fetch(address + toQuery(sent), { method, signal: abort.signal }))
    if (!response.ok) {
      throw new RequestError('status', 'The server could not answer. Please try again.', response.status)
    }
    const body: unknown = await response.json()
    if (isEnvelope(body)) return body
    throw new RequestError('network', 'Network Error')
  } catch (error) {
    if (error instanceof RequestError) throw error
    if (abort.signal.reason === 'timeout') throw new RequestError('timeout', 'Internet may be slow.')
    throw new RequestError(abort.signal.aborted ? 'cancelled' : 'network', 'Network Error')
  } finally {
    clearTimeout(timer)
    signal?.removeEventListener('abort', cancel)
  }
}
