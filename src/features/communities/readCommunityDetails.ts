import { readCommunity } from '@/features/sharing/readCommunity'
import { parseJSONList, parseObjectToArray } from '@/toolkit/rules/json'
import { givenText, isOn } from '@/toolkit/rules/presence'
import type { CommunityDetailRecord, CommunityDetails, ScopeRecord } from './types'

/** The same for the whole record, which a community's page and its form get. */
export const readCommunityDetails = (record: CommunityDetailRecord): CommunityDetails => ({
  ...readCommunity(record),
  category_id: givenText(record.category_id),
  description: givenText(record.description),
  tags: parseJSONList<string>(record.tag),
  // Most have one of the two lists empty, which may arrive as no list at all.
  scopes: parseJSONList<ScopeRecord>(record.location).map((scope) => ({
    ...scope,
    states: parseObjectToArray(scope.states),
    cities: parseObjectToArray(scope.cities),
  })),
  isOpen: isOn(record.auto_approve),
  city_id: givenText(record.city_id),
  state_id: givenText(record.state_id),
  paidDetails: record.paidDetails,
})
