import { EVENT_APIS } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

/** The caller shows refusals. */
export const getEventDetails = post(EVENT_APIS.GET_EVENT_DETAILS, { quiet: true })

export const viewEvent = post(EVENT_APIS.VIEWED_EVENT, { quiet: true })
