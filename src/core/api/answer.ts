import type { ResponseEnvelope } from '../types'

/** Why a request has no answer to act on. */
export type Failure =
  /** It never left: there was no connection, or one of its files could not be read. */
  | 'offline'
  | 'file'
  /** It left, and the server may have acted on it: no answer came, or only an error status. */
  | 'timeout'
  | 'network'
  | 'status'
  | 'cancelled'
  /** The server wants a login first. The session has been ended. */
  | 'expired'
  /** A logout or another login came before the answer, which was dropped. A screen that still needs it asks again. */
  | 'overtaken'

/** How a request ended: it is done (`ok`), it has no answer (`failure`), or else the server has refused it. */
export interface Outcome<Data> {
  ok: boolean
  /** False if it surely never left. */
  sent: boolean
  failure?: Failure
  /** A refusal may have data too, usually an empty list: look at `ok` first. */
  data: Data | null
  /** As the server has it. Some endpoints say by this alone what the others say by a refusal. */
  success?: boolean
  /** The server's words or ours. Never empty after a failure or refusal that a person should hear of. */
  message: string
  advData: unknown[]
  suggestionData: unknown[]
  audience?: string
}

/** The server may have done it, although no answer came. */
export const isInDoubt = ({ sent, failure }: Pick<Outcome<unknown>, 'sent' | 'failure'>) =>
  sent && failure !== undefined && failure !== 'expired'

const isOk = ({ status, success, sucess }: ResponseEnvelope) => [status, success, sucess].includes(true)

export const nothingFound = 'No Data Found'

/** Refusals that only mean that nothing was found, which a screen shows in its own way. */
const emptyResults = new Set([
  nothingFound,
  'Product list Not Found',
  'list Not Found',
  'No data Found',
  'No Data Available',
  'No Data available',
  'Data Not Found',
  'Zipcode Not Verify',
])

export const foundNothing = ({ message = '' }: { message?: string }) => emptyResults.has(message)

/** The access token is unknown or has expired. */
export const isInvalidToken = (answer: ResponseEnvelope | Failure) =>
  typeof answer === 'object' && answer.message?.toLowerCase() === 'invalid token'

/** The server puts these rows either next to `data` or inside it. */
function rowsBeside(answer: ResponseEnvelope, key: 'advData' | 'suggestionData'): unknown[] {
  const { data } = answer
  const inside = typeof data === 'object' && data !== null ? (data as Partial<ResponseEnvelope>)[key] : undefined
  return inside ?? answer[key] ?? []
}

/** A list from which the server has left out rows may arrive as an object, with the numbers of the others as its keys. */
function listed<Data>(data: Data): Data {
  const numbers = typeof data === 'object' && data && !Array.isArray(data) ? Object.keys(data) : []
  return numbers.length && numbers.every((key) => /^\d+$/.test(key)) ? (Object.values(data as object) as Data) : data
}

export function toOutcome<Data>(answer: ResponseEnvelope<Data>): Outcome<Data> {
  return {
    ok: isOk(answer),
    sent: true,
    // An existing server may have an empty text for a list of nothing.
    data: answer.data === '' ? null : listed(answer.data ?? null),
    success: answer.success,
    message: answer.message ?? '',
    advData: rowsBeside(answer, 'advData'),
    suggestionData: rowsBeside(answer, 'suggestionData'),
    audience: answer.audience,
  }
}

export const unanswered = (failure: Failure, message = ''): Outcome<never> => ({
  ok: false,
  sent: failure !== 'offline' && failure !== 'file',
  failure,
  data: null,
  message,
  advData: [],
  suggestionData: [],
})

/** For whatever reads an answer and can't: the request ends as if the server had had none. */
export function unreadable(error: unknown): Outcome<never> {
  console.error(error)
  return unanswered('status')
}

/** What `read` gives, or null if it meets something else than it expects. */
export function readable<Value>(read: () => Value): Value | null {
  try {
    return read()
  } catch (error) {
    console.error(error)
    return null
  }
}

/**
 * The same outcome, with what `read` makes of its data. A refusal has none, and nor has an answer of `[]` or `{}`, by which
 * the server says that there is no such record. A text or number in a record's place can't be read.
 */
export function readOutcome<Sent, Read>(outcome: Outcome<Sent>, read: (sent: Sent) => Read | null): Outcome<Read> {
  const { ok, data } = outcome
  try {
    if (ok && data && typeof data !== 'object') throw new Error(`The answer is a ${typeof data}.`)
    return { ...outcome, data: ok && data && Object.keys(data).length ? read(data) : null }
  } catch (error) {
    return unreadable(error)
  }
}

const isRow = <Row>(row: Row) => typeof row === 'object' && row !== null

/** Reads the answer of a list, of which each row is a record. */
export const rowsOf = <Row>(sent: Row[]) => Object.values(sent).filter(isRow)
