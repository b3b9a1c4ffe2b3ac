import { readCommunity } from '@/features/sharing/readCommunity'
import { parseJSONList } from '@/toolkit/rules/json'
import { givenText, isOn } from '@/toolkit/rules/presence'
import type { CommunityDetailRecord, CommunityDetails, ScopeRecord } from './types'

/** The same for the whole record, which a community's page and its form get. */
export const readCommunityDetails = (record: CommunityDetailRecord): CommunityDetails => ({
  ...readCommunity(record),
  category_id: givenText(record.category_id),
  description: givenText(record.description),
  tags: parseJSONList<string>(record.tag),
  scopes: parseJSONList<ScopeRecord>(record.location),
  isOpen: isOn(record.auto_approve),
  city_id: givenText(record.city_id),
  state_id: givenText(record.state_id),
  paidDetails: record.paidDetails,
})
