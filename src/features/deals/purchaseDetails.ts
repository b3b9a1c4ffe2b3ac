import { readOutcome } from '@/core/api/answer'
import { detailRecords } from '@/core/store/detailRecords'
import { purchases } from './purchases'
import { readPurchaseDetails } from './readDeal'
import { getPurchase } from './requests'

export const purchaseDetails = detailRecords(purchases, async (order_id) =>
  readOutcome(await getPurchase({ order_id }), readPurchaseDetails),
)
