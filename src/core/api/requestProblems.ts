import { goHome } from '../session/session'
import { MyPopUpClass, toast } from '../signals/overlays'
import { isInvalidToken, type ResponseEnvelope } from '../types'
import { isOk } from './answer'
import type { RequestError } from './client'

/** Refusals that only mean an empty result. */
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

/** Requests whose screens show refusals themselves. */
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

/** Shows why the server refused a request. Messages that aren't meant for users come with null as `data`. */
export function showRefusal(answer: ResponseEnvelope, label = ''): void {
  const { message } = answer
  if (isOk(answer) || !message || answer.data == null) return
  if (isInvalidToken(answer) || quietMessages.has(message) || quietLabels.has(label)) return
  toast(message, { duration: 3000 })
}

const quietWhenSlow = new Set(['FETCH_SETTINGS', 'FETCH_HELP_LIST', 'FETCH_ORDER_BADGE_COUNTS', 'FETCH_CARD'])

/** Writes that may have succeeded although no answer came. Where there is a text, a dialog explains this. */
const uncertainWrites: Record<string, { doing: string; later: string } | null> = {
  ADD_PRODUCT: { doing: 'listing your product', later: 'your listing is added' },
  EDIT_PRODUCT: { doing: 'editing your listing', later: 'your listing is successfully edited' },
  MARK_OFFER: { doing: 'making offer', later: 'your offer is sent' },
  BUY_NOW: { doing: 'placing your order', later: 'your order is placed' },
  EDIT_ORDER_D2D: { doing: 'editing your door to door order', later: 'your order edit is successful' },
  MAKE_D2D_OFFER: null,
  ACCEPT_OFFER: null,
  REJECT_OFFER: null,
  CANCEL_AND_REFUND: null,
  CANCEL_OFFER: null,
  EDIT_DELIVERY_ORDER: null,
}

/** Tells the user that a request got no answer, depending on what they were doing. */
export function showFailure({ reason, message }: RequestError, label = ''): void {
  if (reason === 'timeout') {
    if (!quietWhenSlow.has(label)) toast(message)
    return
  }
  const write = uncertainWrites[label]
  if (write === undefined) {
    if (reason !== 'network' && label !== 'FETCH_SETTINGS') toast(message, { duration: 3000 })
    return
  }
  toast(message, { duration: 1500 })
  if (!write) return
  const text =
    `Some issue occurred while ${write.doing}. \n` +
    `You will be notified if ${write.later}, after network is available. \n\n` +
    'Now you will be redirected to home.'
  setTimeout(() => MyPopUpClass.alert('Network Issue', text, [{ text: 'OK', onClick: goHome }]), 1500)
}
