import type { Outcome } from '@/core/api/answer'
import { client } from '@/core/api/client'
import { isHostOf } from '../rules/guestList'
import { fetchCategoriesEventForm } from '../requests'
import { draftOf } from './draftOf'
import { getEventDetails, getPerformers } from './requests'
import type { EventDraft } from './types'

/** One of the user's events as the draft of its edit, with all that belongs to it: without them, a save would drop them. */
export async function loadDraft(event_id: string): Promise<Outcome<EventDraft>> {
  const [event, categories, performers] = await Promise.all([
    getEventDetails({ event_id }),
    fetchCategoriesEventForm(),
    getPerformers({ event_id }),
  ])
  const problem = [event, categories, performers].find(({ ok }) => !ok)
  if (problem) return { ...problem, data: null }

  const record = event.data
  if (!record || !isHostOf(record, client.currentUser()?.user_id)) {
    return { ...event, ok: false, data: null, message: 'This event can’t be edited.' }
  }
  return { ...event, data: draftOf(record, { categories: categories.data ?? [], performers: performers.data ?? [] }) }
}
