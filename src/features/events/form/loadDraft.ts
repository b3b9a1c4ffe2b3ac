import { foundNothing, readOutcome, type Outcome } from '@/core/api/answer'
import { noReason } from '@/core/api/requestProblems'
import type { AppThunk } from '@/core/store/state'
import { mediaToEdit } from '@/features/content/itemMedia'
import { getEventDetails } from '../eventDetails'
import { readEventDetails } from '../readEventDetails'
import { fetchCategoriesEventForm } from '../requests'
import { isHostOf } from '../rules/guestList'
import { draftOf } from './draftOf'
import { getPerformers } from './requests'
import type { EventDraft } from './types'

/** One of the user's events as the draft of its edit. Its performers belong to that: a save without them drops them. */
export const loadDraft =
  (event_id: string): AppThunk<Outcome<EventDraft>> =>
  async (dispatch, getState) => {
    const [sent, categories, performers] = await Promise.all([
      getEventDetails({ event_id }),
      fetchCategoriesEventForm(),
      getPerformers({ event_id }),
    ])
    const event = readOutcome(sent, readEventDetails)
    const problem = [event, categories].find((outcome) => !outcome.ok && !foundNothing(outcome))
    if (problem) return { ...problem, data: null }

    const record = event.data
    if (!record || !isHostOf(record, getState().user.userData?.user_id)) {
      return { ...event, ok: false, data: null, message: 'This event can’t be edited.' }
    }
    // Where nobody performs, a server may refuse their list in any words.
    if (!performers.ok && (performers.failure || record.performers.length)) {
      return { ...performers, data: null, message: noReason }
    }
    const media = dispatch(mediaToEdit('event', event_id, record))
    const lists = { categories: categories.data ?? [], performers: performers.data ?? [] }
    return { ...event, data: draftOf(record, { media, ...lists }) }
  }
