import { DEALS_APIS } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { detailRecords } from '@/core/store/detailRecords'
import { dealKind } from './dealKind'
import { readDealDetails } from './readDeal'

/** The page shows a refusal itself. */
const getDetails = post(DEALS_APIS.DEALS_DETAIL, { quiet: true, read: readDealDetails })

export const dealDetails = detailRecords(dealKind, (deals_id) => getDetails({ deals_id }))
