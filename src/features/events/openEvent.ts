import { detailRecords } from '@/core/store/detailRecords'
import { recordKind } from '@/core/store/recordKind'
import type { AppThunk } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { getEventDetails, viewEvent } from './requests'
import type { EventRecord } from './types'

export const events = recordKind<EventRecord>('event', { idOf: (event) => event.event_id })

export const eventDetails = detailRecords(events, (event_id) => getEventDetails({ event_id }))

/** Loads an event, opens its screen and counts the view. Hosts can edit the event there. */
export const openEvent =
  (event_id: string, navigation: Opener, mayEdit = false): AppThunk =>
  async (dispatch, getState) => {
    const event = await dispatch(eventDetails.load(event_id))
    if (!event) return
    await viewEvent({ event_id, viewed: '1' })
    const edit = mayEdit || event.user_id === getState().user.userData?.user_id
    navigation.navigate('eventdetails', { event_id, edit })
  }
