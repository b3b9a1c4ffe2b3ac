import { detailRecords } from '@/core/store/detailRecords'
import { deals } from './deals'
import { readDealDetails } from './readDeal'
import { getDeal } from './requests'

export const dealDetails = detailRecords(deals, async (deals_id) => {
  const outcome = await getDeal({ deals_id })
  return { ...outcome, data: outcome.data && readDealDetails(outcome.data) }
})
