import { readPerson } from '@/features/people/readPerson'
import { nameOf } from '@/toolkit/rules/nameOf'
import { readAnswers } from '@/toolkit/rules/questions'
import type { JoinRequest, JoinRequestRecord, Member, MemberRecord } from './types'

export const readMember = ({ follow, ...person }: MemberRecord): Member => ({
  ...readPerson(person),
  isFollowed: follow === '1',
})

export const readJoinRequest = (record: JoinRequestRecord): JoinRequest => ({
  ...readPerson(record),
  place: [record.city_name, record.state_name].filter(Boolean).join(', '),
  state: nameOf({ approved: '1', rejected: '2' }, record.status) ?? 'pending',
  answers: readAnswers(record.answer),
})
