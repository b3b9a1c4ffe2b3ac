import { readCommunity } from '@/features/sharing/readCommunity'
import { parseJSONList } from '@/toolkit/rules/json'
import { givenText } from '@/toolkit/rules/presence'
import type { CommunityDetailRecord, CommunityDetails, ScopeRecord } from './types'

/** The same for the whole record, which a community's page and its form get. */
export const readCommunityDetails = (record: CommunityDetailRecord): CommunityDetails => ({
  ...readCommunity(record),
  category_id: String(record.category_id),
  description: givenText(record.description),
  tags: parseJSONList<string>(record.tag),
  scopes: parseJSONList<ScopeRecord>(record.location),
  isOpen: record.auto_approve === '1',
  city_id: givenText(record.city_id),
  state_id: givenText(record.state_id),
  paidDetails: record.paidDetails,
})
