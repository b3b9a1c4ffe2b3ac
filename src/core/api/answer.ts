import type { ResponseEnvelope } from '../types'

/** How a request ended: it succeeded (`ok`), the server refused it, or no answer came. `sent` is false if it surely never left. */
export interface Outcome<Data> {
  ok: boolean
  sent: boolean
  /** Why no answer came. */
  failure?: 'offline' | 'timeout' | 'network' | 'status' | 'cancelled'
  data: Data | null
  message: string
  advData: unknown[]
  suggestionData: unknown[]
}

export const isOk = (answer: ResponseEnvelope) => answer.status === true || answer.success === true

/** The server puts these rows either next to `data` or inside it. */
function rowsBeside(answer: ResponseEnvelope, key: 'advData' | 'suggestionData'): unknown[] {
  const { data } = answer
  const inside = typeof data === 'object' && data !== null ? (data as Partial<ResponseEnvelope>)[key] : undefined
  return inside ?? answer[key] ?? []
}

export function toOutcome<Data>(answer: ResponseEnvelope<Data>): Outcome<Data> {
  return {
    ok: isOk(answer),
    sent: true,
    data: answer.data ?? null,
    message: answer.message ?? '',
    advData: rowsBeside(answer, 'advData'),
    suggestionData: rowsBeside(answer, 'suggestionData'),
  }
}

export const unanswered = (failure: Outcome<never>['failure']): Outcome<never> => ({
  ok: false,
  sent: failure !== 'offline',
  failure,
  data: null,
  message: '',
  advData: [],
  suggestionData: [],
})

/** The rows of a list answer, or none if it failed. The server sometimes sends a list as an object with numbered keys. */
export function rowsOf<Row>(answer: ResponseEnvelope<Row[]>): Row[] {
  const { data } = answer
  if (!isOk(answer) || typeof data !== 'object' || data === null) return []
  return Array.isArray(data) ? data : Object.values(data)
}
