import { EVENT_APIS } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { detailRecords } from '@/core/store/detailRecords'
import { eventKind } from './eventKind'
import { readEventDetails } from './readEventDetails'

/** For its edit, which shows a refusal itself. */
export const getEventDetails = post(EVENT_APIS.GET_EVENT_DETAILS, { quiet: true })

const getDetails = post(EVENT_APIS.GET_EVENT_DETAILS, { read: readEventDetails })

export const eventDetails = detailRecords(eventKind, (event_id, options) => getDetails({ event_id }, options))
