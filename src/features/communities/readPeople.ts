import { readPerson } from '@/features/people/readPerson'
import { readAnswers } from '@/toolkit/rules/questions'
import type { JoinRequest, JoinRequestRecord, Member, MemberRecord } from './types'

export const readMember = ({ follow, ...person }: MemberRecord): Member => ({
  ...readPerson(person),
  isFollowed: follow === '1',
})

const states: Partial<Record<string, JoinRequest['state']>> = { '1': 'approved', '2': 'rejected' }

export const readJoinRequest = (record: JoinRequestRecord): JoinRequest => ({
  ...readPerson(record),
  place: [record.city_name, record.state_name].filter(Boolean).join(', '),
  state: states[record.status] ?? 'pending',
  answers: readAnswers(record.answer),
})
