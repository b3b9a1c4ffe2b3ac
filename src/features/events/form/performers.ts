import type { Outcome } from '@/core/api/answer'
import type { AppThunk } from '@/core/store/state'
import { fillEvent } from './eventFormSlice'
import { getPerformers } from './requests'
import type { EventDraft, PerformerRow } from './types'

type Performers = Pick<EventDraft, 'oldParticipant' | 'seenPerformers'>

/** Adds those who perform at the event and weren't listed before. Whom the host has taken out was, and so stays out. */
export function withNewcomers(
  { oldParticipant, seenPerformers }: Performers,
  known: readonly PerformerRow[],
): Performers {
  const newcomers = known.filter(
    ({ id, is_participate }) => String(is_participate) === '1' && !seenPerformers.includes(id),
  )
  return {
    oldParticipant: [...oldParticipant, ...newcomers],
    seenPerformers: [...seenPerformers, ...newcomers.map(({ id }) => id)],
  }
}

/** Asks who has performed at the host's events. Who has joined the edited one meanwhile, by its code, joins the draft. */
export const loadPerformers = (): AppThunk<Outcome<PerformerRow[]>> => async (dispatch, getState) => {
  const { eventData } = getState().eventForm
  const outcome = await getPerformers({ event_id: eventData?.event_id ?? '' })
  const draft = getState().eventForm
  const performers = withNewcomers(draft, outcome.data ?? [])
  if (eventData) dispatch(fillEvent(performers))
  return outcome
}
