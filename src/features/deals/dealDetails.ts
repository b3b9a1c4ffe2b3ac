import { readOutcome } from '@/core/api/answer'
import { detailRecords } from '@/core/store/detailRecords'
import { deals } from './deals'
import { readDealDetails } from './readDeal'
import { getDeal } from './requests'

export const dealDetails = detailRecords(deals, async (deals_id) =>
  readOutcome(await getDeal({ deals_id }), readDealDetails),
)
