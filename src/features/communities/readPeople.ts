import { townOf } from '@/features/accounts/requests'
import { readPerson } from '@/features/people/readPerson'
import { nameOf } from '@/toolkit/rules/nameOf'
import { isOn } from '@/toolkit/rules/presence'
import { readAnswers } from '@/toolkit/rules/questions'
import type { JoinRequest, JoinRequestRecord, Member, MemberRecord } from './types'

export const readMember = ({ follow, ...person }: MemberRecord): Member => ({
  ...readPerson(person),
  isFollowed: isOn(follow),
})

export const readJoinRequest = (record: JoinRequestRecord): JoinRequest => ({
  ...readPerson(record),
  place: townOf(record),
  state: nameOf({ approved: '1', rejected: '2' }, record.status) ?? 'pending',
  answers: readAnswers(record.answer),
})
