import { DEALS_APIS } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { detailRecords } from '@/core/store/detailRecords'
import { purchases } from './purchases'
import { readPurchaseDetails } from './readDeal'

/** The page shows a refusal itself. */
const getPurchase = post(DEALS_APIS.MY_DEALS_DETAIL, { quiet: true, read: readPurchaseDetails })

export const purchaseDetails = detailRecords(purchases, (order_id) => getPurchase({ order_id }))
