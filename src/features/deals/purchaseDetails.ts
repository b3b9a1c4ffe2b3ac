import { detailRecords } from '@/core/store/detailRecords'
import { purchases } from './purchases'
import { readPurchaseDetails } from './readDeal'
import { getPurchase } from './requests'

export const purchaseDetails = detailRecords(purchases, async (order_id) => {
  const outcome = await getPurchase({ order_id })
  return { ...outcome, data: outcome.data && readPurchaseDetails(outcome.data) }
})
