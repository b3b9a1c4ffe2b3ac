import { constTypes } from '@/toolkit/rules/vocabulary'
import { advanceOrder } from '../advanceOrder'
import { refundOrder } from '../refundOrder'
import { orderActions } from './orderActions'

const { PENDING_SHIPPING, SHIPPED, SHIPPING_FAILED } = constTypes.ORDER_STATUS_NAME

export const carrierActions = orderActions('Carrier', [
  { label: 'Take a parcel', from: [PENDING_SHIPPING], fits: ({ label_url }) => label_url !== '', run: advanceOrder },
  { label: 'Deliver a parcel', from: [SHIPPED], run: advanceOrder },
  {
    label: 'Fail to ship a parcel',
    from: [PENDING_SHIPPING, SHIPPED],
    run: (books, order) => refundOrder(books, order, { to: SHIPPING_FAILED }),
  },
])
