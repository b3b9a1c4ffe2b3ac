import { toast } from '@/core/signals/overlays'
import type { AppThunk } from '@/core/store/state'
import { openDoorToDoorListing } from '@/features/doorToDoor/openDoorToDoorListing'
import { openOffer } from '@/features/offers/openOffer'
import { openDelivery } from '@/features/onDemandDelivery/openDelivery'
import { openOrder } from '@/features/orders/openOrder'
import { openProduct } from '@/features/product/openProduct'
import type { Opener } from '@/navigation/routes'
import type { NotificationRecord } from './types'

interface Target {
  /** The field that contains its id. */
  id: 'offer_id' | 'order_id' | 'product_id' | 'delivery_order_id'
  open: (id: string, navigation: Opener) => AppThunk
}

/** What each type of notification opens. */
const targets: Partial<Record<NotificationRecord['type'], Target>> = {
  make_offer: { id: 'offer_id', open: (id, navigation) => openOffer(id, navigation, true) },
  order: { id: 'order_id', open: openOrder },
  product: { id: 'product_id', open: openProduct },
  on_demand_delivery: { id: 'delivery_order_id', open: openDelivery },
  OPEN_VICINORA_DOOR_TO_DOOR: { id: 'product_id', open: openDoorToDoorListing },
}

/** Opens what a notification is about. Resolves when the screen is open or can't be opened. */
export const openNotification =
  (row: NotificationRecord, navigation: Opener): AppThunk =>
  async (dispatch) => {
    const target = targets[row.type]
    if (!target) return
    const id = row[target.id]
    if (id) await dispatch(target.open(id, navigation))
    else toast('New products will be able to navigate to desired screen.')
  }
