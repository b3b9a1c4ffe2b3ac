/*
 * Builds the carrier's console buttons, which move a parcel along its road through advanceOrder or
 * end it through refundOrder.
 */
import { ORDER_STATUS_NAME } from '@/features/orderRecord/rules/orderCodes'
import { advanceOrder } from '../advanceOrder'
import { refundOrder } from '../refundOrder'
import { orderActions } from './orderActions'

const { PENDING_SHIPPING, SHIPPED, SHIPPING_FAILED } = ORDER_STATUS_NAME

export const carrierActions = orderActions('Carrier', [
  {
    label: 'Take a parcel',
    from: [PENDING_SHIPPING],
    // With an empty label_url the parcel isn't offered here, though it can still fail to ship.
    fits: ({ label_url }) => label_url !== '',
    step: 'The carrier takes it',
    run: advanceOrder,
  },
  { label: 'Deliver a parcel', from: [SHIPPED], step: 'The carrier delivers it', run: advanceOrder },
  {
    label: 'Fail to ship a parcel',
    from: [PENDING_SHIPPING, SHIPPED],
    run: (books, order) => refundOrder(books, order, { to: SHIPPING_FAILED }),
  },
])
