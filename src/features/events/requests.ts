import { EVENT_APIS } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

export const getEventDetails = post(EVENT_APIS.GET_EVENT_DETAILS)

export const viewEvent = post(EVENT_APIS.VIEWED_EVENT, { background: true })
