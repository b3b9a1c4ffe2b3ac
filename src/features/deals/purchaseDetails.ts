import { DEALS_APIS } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { detailRecords } from '@/core/store/detailRecords'
import { purchaseKind } from './purchaseKind'
import { readPurchaseDetails } from './readDeal'

/** The page shows a refusal itself. */
const getPurchase = post(DEALS_APIS.MY_DEALS_DETAIL, { quiet: true, read: readPurchaseDetails })

export const purchaseDetails = detailRecords(purchaseKind, (order_id) => getPurchase({ order_id }))
