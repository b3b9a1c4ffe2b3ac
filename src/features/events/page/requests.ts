import { EVENT_APIS } from '@/core/api/endpoints'
import { post } from '@/core/api/post'

export const viewEvent = post(EVENT_APIS.VIEWED_EVENT, { background: true, repeats: false })

/** Says that the user comes, or with how many. */
export const addToGoing = post(EVENT_APIS.GOING_IN_EVENT, { repeats: true })

export const cancelEvent = post(EVENT_APIS.CANCELEVENT, { repeats: true })

export const acceptInvitation = post(EVENT_APIS.ACCEPTINVITATION, { repeats: true })
export const removeInvitation = post(EVENT_APIS.REMOVEINVITATION, { repeats: true })

/** Makes the user a performer. The dialog shows a refusal. */
export const addPerformers = post(EVENT_APIS.ADD_PERFORMER, { quiet: true, repeats: false })
