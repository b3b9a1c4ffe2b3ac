import { rowsOf } from '@/core/api/answer'
import { EVENT_APIS } from '@/core/api/endpoints'
import { get, post } from '@/core/api/post'

export const fetchCategoriesEventForm = get(EVENT_APIS.EVENT_CATEGORY_LIST, { read: rowsOf })

/** A page of one of the Event tab's lists. */
export const allEventList = post(EVENT_APIS.ALL_EVENTS_LIST)

/** The user's own events. */
export const getEventList = post(EVENT_APIS.GET_EVENT_LIST)

/** Those of somebody's store page. */
export const sellerEventList = post(EVENT_APIS.SELLEREVENTLIST)

/** What the user has saved. */
export const getEventWishlist = post(EVENT_APIS.EVENTS_AND_DEALS_WISHLIST)

export const wishlistEvent = post(EVENT_APIS.WISH_LIST_EVENT, { repeats: true })
