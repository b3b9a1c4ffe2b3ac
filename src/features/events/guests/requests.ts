import { EVENT_APIS } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

/** With `type` "1", those who wait for the host's approval. */
export const goingUserList = post(EVENT_APIS.EVENT_GOING_USERS_LIST)
export const notGoingUserList = post(EVENT_APIS.EVENT_NOT_GOING_USERS_LIST)
export const viewedUserList = post(EVENT_APIS.EVENT_VIEWED_USERS_LIST)
export const questionDataList = post(EVENT_APIS.QUESTION_LIST)

export const changeGuestStatus = post(EVENT_APIS.CHANGE_GUEST_STATUS)

/** Those who perform. */
export const participantList = post(EVENT_APIS.PARTICIPANT_LIST)
