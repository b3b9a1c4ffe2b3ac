import type { OnceOptions } from '@/core/api/send'
import { withNews, type Grouping } from '@/core/store/drafts'
import type { AppThunk } from '@/core/store/state'
import { checkMembership, feeFields } from '@/features/boost/feeFields'
import { mediaToSave } from '@/features/content/itemMedia'
import { takeLatest } from '@/toolkit/forms/takeLatest'
import { eventKind } from '../eventKind'
import { fetchCategoriesEventForm } from '../requests'
import { eventForm as formOf } from './eventForm'
import { changeEvent, fillEvent } from './eventFormSlice'
import { loadDraft } from './loadDraft'
import { addEvent, editEvent } from './requests'
import type { EventDraft, EventFormData } from './types'

const grouping: Grouping<keyof EventDraft> = {
  together: [
    // The fee stays as it was agreed to.
    ['category', 'categories', 'means'],
    ['start_date', 'start_time', 'end_date', 'end_time', 'timezone'],
    ['type', 'link', 'isUndecided', 'venue_name', 'address', 'zipcode', 'city', 'state'],
    ['hasCost', 'cost_per_person'],
    ['hasLimit', 'maximum_attendees'],
    ['hasQuestions', 'questions'],
    ['hasTickets', 'ticket_link'],
    ['images', 'mediaBefore'],
  ],
  lists: { coHost: 'id', participant: 'email', questions: 'question', tags: '' },
}

/** The card may have been declined, or the fee have changed: the next try asks anew how to pay, and for what it is now. */
const forgetFee = (): AppThunk => async (dispatch, getState) => {
  dispatch(changeEvent({ means: null }))
  const { data: categories } = await fetchCategoriesEventForm()
  const { category } = getState().eventForm
  const current = categories?.find(({ category_id }) => category_id === category?.category_id)
  if (categories) dispatch(changeEvent({ categories, category: current ?? category }))
}

/** Saves the draft, and sends its new media after it. Gives the event's id once it is saved. */
export const saveEvent = (): AppThunk<string | null> => async (dispatch, getState) => {
  const { eventData: edited, category: seen } = getState().eventForm
  const load = (event_id: string) => dispatch(loadDraft(event_id))
  const latest = edited && (await dispatch(takeLatest(() => load(edited.event_id), fillEvent, grouping)))
  if (latest?.failure) return null
  const begun = latest?.data

  const state = getState()
  const { eventForm: sent } = state
  const { eventData, category, means } = sent
  const media = dispatch(mediaToSave('event', sent.images, sent))
  const finish = (saved: { event_id: string } | null) => {
    dispatch(eventKind.created())
    if (saved) media.follow(saved.event_id)
  }
  const options = { from: state.window, finish, holdsPhotos: media.holdsPhotos }
  // Never that of a category which another device has chosen meanwhile: nobody has been asked to pay for it.
  const fee = seen?.paid_listing === '1' ? feeFields(seen, means ?? undefined, eventData && !!eventData.hasPaid) : {}
  const save = (written: EventFormData, late: Partial<OnceOptions<{ event_id: string }>>) => {
    const form = { ...written, ...fee }
    if (!eventData) return addEvent({ ...form, private_visiblity: '0' }, { ...options, ...late })
    const { event_id, sentBack } = eventData
    return media.withEdit(event_id, (kept) =>
      editEvent({ event_id, ...sentBack, ...form, ...kept }, { ...options, ...late }),
    )
  }
  const again = async () => {
    const stored = begun && eventData && (await load(eventData.event_id))
    if (stored?.failure) return { ...stored, data: null }
    const eventForm = begun && stored?.data ? withNews({ start: begun, sent, now: sent }, stored.data, grouping) : sent
    return save(formOf({ ...state, eventForm }), { isLate: true })
  }
  const outcome = await save(formOf(state), { again })
  const { ok, failure, data } = outcome
  await dispatch(checkMembership(outcome, category, means))
  if (!ok && !failure) await dispatch(forgetFee())
  return ok && data ? data.event_id : null
}
