import { toast } from '@/core/signals/overlays'
import type { AppThunk } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { openSubject, type Subject } from '../openSubject'
import type { NotificationRecord } from '../types'

interface Target {
  /** The field that contains its id. */
  id: 'offer_id' | 'order_id' | 'product_id' | 'delivery_order_id'
  subject: Subject
}

/** What each type of notification opens. */
const targets: Partial<Record<NotificationRecord['type'], Target>> = {
  make_offer: { id: 'offer_id', subject: 'offer' },
  order: { id: 'order_id', subject: 'order' },
  product: { id: 'product_id', subject: 'product' },
  on_demand_delivery: { id: 'delivery_order_id', subject: 'delivery' },
  OPEN_VICINORA_DOOR_TO_DOOR: { id: 'product_id', subject: 'doorToDoorListing' },
}

/** Opens what a notification is about. Resolves when the screen is open or can't be opened. */
export const openNotification =
  (row: NotificationRecord, navigation: Opener): AppThunk =>
  async (dispatch) => {
    const target = targets[row.type]
    if (!target) return
    const id = row[target.id]
    if (id) await dispatch(openSubject(target.subject, id, navigation, 'list'))
    else toast('New products will be able to navigate to desired screen.')
  }
