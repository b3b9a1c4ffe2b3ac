import { parseJSONList } from '@/toolkit/rules/json'
import { costsMoney } from '@/toolkit/rules/money'
import { nameOf } from '@/toolkit/rules/nameOf'
import { givenText, isOn } from '@/toolkit/rules/presence'
import type { Question } from '@/toolkit/rules/questions'
import type { Community, CommunityRecord } from './types'

/** A community as the server lists it, as a plain record. */
export const readCommunity = (record: CommunityRecord): Community => ({
  id: record.id,
  name: givenText(record.group_name),
  image: givenText(record.image),
  category: givenText(record.category_name),
  members: Number(record.tot_member_count) || 0,
  founderId: givenText(record.create_by),
  membership: nameOf({ pending: '0', member: '1' }, record.community_join) ?? 'none',
  fee: isOn(record.is_paid) && costsMoney(record.amount) ? givenText(record.amount) : null,
  asksQuestions: isOn(record.is_questionnaire),
  questions: parseJSONList<Question>(record.questionnaire),
  // Only the rows of one's own say so.
  isActive: String(record.status) !== '0',
  link: givenText(record.sharable_link),
})

/** The same for a row of those that the user has joined. Of whoever has created one, it may say that they haven't. */
export const readJoined = (record: CommunityRecord) => readCommunity({ ...record, community_join: '1' })
