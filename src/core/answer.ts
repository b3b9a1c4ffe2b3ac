import { isInvalidToken, type ResponseEnvelope } from './types'
import { toast } from './overlays'

/** What a request came to: done (`ok`), refused by the server, or never answered (`sent` is false when it never left). */
export interface Outcome<Data> {
  ok: boolean
  sent: boolean
  /** Why there was no answer, where there was none. */
  failure?: 'offline' | 'timeout' | 'network' | 'status' | 'cancelled'
  data: Data | null
  message: string
  advData: unknown[]
  suggestionData: unknown[]
}

const quietMessages = new Set([
  'Product list Not Found',
  'list Not Found',
  'No data Found',
  'No Data Found',
  'No Data Available',
  'No Data available',
  'Data Not Found',
  'Zipcode Not Verify',
  'Network Error',
])

/** Calls whose screens tell of a refusal themselves. */
const quietLabels = new Set([
  'FETCH_SELLER_ORDER_LIST',
  'FETCH_CARD',
  'FETCH_SETTINGS',
  'HOME_DELIVERY_VERIFY_ZIPCODE',
  'ACCEPT_OFFER',
  'CANCEL_AND_REFUND',
  'VERIFY_EMAIL',
  'RESET_PASSWORD',
  'GET_SHIPPO_SHIPPING_RATE',
])

export const isOk = (answer: ResponseEnvelope) => answer.status === true || answer.success === true

/** Shows why the server refused, where the refusal is meant for people: it then comes with data that isn't null. */
export function showRefusal(answer: ResponseEnvelope, label = ''): void {
  const { message } = answer
  if (isOk(answer) || !message || answer.data == null) return
  if (isInvalidToken(answer) || quietMessages.has(message) || quietLabels.has(label)) return
  toast(message, { duration: 3000 })
}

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

export const unanswered = (failure: Outcome<never>['failure'], sent = failure !== 'offline'): Outcome<never> => ({
  ok: false,
  sent,
  failure,
  data: null,
  message: '',
  advData: [],
  suggestionData: [],
})

/** The rows of a list answer; anything else holds none. The server may send a list as a record of numbered members. */
export function rowsOf<Row>(answer: ResponseEnvelope<Row[]>): Row[] {
  const { data } = answer
  if (!isOk(answer) || typeof data !== 'object' || data === null) return []
  return Array.isArray(data) ? data : Object.values(data)
}
