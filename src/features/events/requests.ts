import { EVENT_APIS } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { EventRecord } from './types'

/** The caller shows refusals. */
export const getEventDetails = post<EventRecord>(EVENT_APIS.GET_EVENT_DETAILS, { quiet: true })

export const viewEvent = post<unknown>(EVENT_APIS.VIEWED_EVENT, { quiet: true })
