import { EVENT_APIS } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { readPerson } from '@/features/people/readPerson'
import { nameOf } from '@/toolkit/rules/nameOf'
import { readAnswers } from '@/toolkit/rules/questions'
import { readPerformer } from '../readPeople'
import { guestDecision } from '../rules/eventCodes'
import type { EventGuestRow, Guest } from './types'

const readGuest = (row: Partial<EventGuestRow>): Guest => ({
  ...readPerson(row),
  id: String(row.id),
  guests: Number(row.guest_user) || 0,
  decision: nameOf(guestDecision, row.guest_approval_status),
  answers: readAnswers(row.user_questionnaire),
})

const readGuests = { read: (rows: Partial<EventGuestRow>[]) => rows.map(readGuest) }

/** With `type` "1", those who wait for the host's approval. */
export const goingUserList = post(EVENT_APIS.EVENT_GOING_USERS_LIST, readGuests)
export const notGoingUserList = post(EVENT_APIS.EVENT_NOT_GOING_USERS_LIST, readGuests)
export const viewedUserList = post(EVENT_APIS.EVENT_VIEWED_USERS_LIST)
export const questionDataList = post(EVENT_APIS.QUESTION_LIST, readGuests)

export const changeGuestStatus = post(EVENT_APIS.CHANGE_GUEST_STATUS, { repeats: true })

/** Those who perform. */
export const participantList = post(EVENT_APIS.PARTICIPANT_LIST, { read: (rows) => rows.map(readPerformer) })
