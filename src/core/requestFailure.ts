import { ListenerNames } from './channels'
import type { RequestError } from './client'
import { emit } from './eventBus'
import { MyPopUpClass, toast } from './overlays'

const quietWhenSlow = new Set(['FETCH_SETTINGS', 'FETCH_HELP_LIST', 'FETCH_ORDER_BADGE_COUNTS', 'FETCH_CARD'])

/** Writes that may have reached the server all the same; some tell people where they will learn of it. */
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

const goHome = () => emit(ListenerNames.SESSION.GO_HOME)

/** Tells people that a request brought no answer, each time in the way that suits what they did. */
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
    `Some issue occured while ${write.doing}. \n` +
    `You will be notified if ${write.later}, after network is available. \n\n` +
    'Now you will be redirected to home.'
  setTimeout(() => MyPopUpClass.alert('Network Issue', text, [{ text: 'OK', onClick: goHome }]), 1500)
}
