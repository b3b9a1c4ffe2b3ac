import { parseJSONList } from '@/toolkit/rules/json'
import { nameOf } from '@/toolkit/rules/nameOf'
import { givenText } from '@/toolkit/rules/presence'
import type { Question } from '@/toolkit/rules/questions'
import type { Community, CommunityRecord } from './types'

/** A community as the server lists it, as a plain record. */
export const readCommunity = (record: CommunityRecord): Community => ({
  id: String(record.id),
  name: givenText(record.group_name),
  image: givenText(record.image),
  category: givenText(record.category_name),
  members: Number(record.tot_member_count) || 0,
  founderId: givenText(record.create_by),
  membership: nameOf({ pending: '0', member: '1' }, record.community_join) ?? 'none',
  fee: record.is_paid === '1' ? givenText(record.amount) : null,
  asksQuestions: record.is_questionnaire === '1',
  questions: parseJSONList<Question>(record.questionnaire),
  isActive: record.status === '1',
  link: givenText(record.sharable_link),
})
