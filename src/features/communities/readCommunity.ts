import { textFields } from '@/core/api/textFields'
import { parseJSONList } from '@/toolkit/rules/json'
import type { CommunityDetailRecord, CommunityDetails } from './types'

const listOf = <Item>(field: readonly Item[] | string | null | undefined): Item[] =>
  typeof field === 'string' ? parseJSONList<Item>(field) : [...(field ?? [])]

/** A community as its page and its form use it, whichever way the server has written its lists. */
export const readCommunity = (record: CommunityDetailRecord): CommunityDetails => ({
  ...record,
  ...textFields(record),
  tag: listOf(record.tag),
  location: listOf(record.location),
  questionnaire: listOf(record.questionnaire),
})
