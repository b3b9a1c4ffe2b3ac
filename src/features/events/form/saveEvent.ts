import { foundNothing } from '@/core/api/answer'
import { withNews } from '@/core/store/drafts'
import type { AppThunk } from '@/core/store/state'
import { saveInCategory, type FeeFields } from '@/features/boost/saveInCategory'
import { mediaToSave } from '@/features/content/itemMedia'
import { saveLater } from '@/features/content/saveLater'
import { takeLatest } from '@/toolkit/forms/takeLatest'
import { eventKind } from '../eventKind'
import { fetchCategoriesEventForm } from '../requests'
import { eventForm as formOf } from './eventForm'
import { changeEvent, fillEvent } from './eventFormSlice'
import { loadDraft } from './loadDraft'
import { loadPerformers } from './performers'
import { addEvent, addEventLater, editEvent, editEventLater } from './requests'
import type { EventDraft } from './types'

const together: (keyof EventDraft)[][] = [
  // The fee stays as it was agreed to.
  ['category', 'categories', 'means'],
  ['start_date', 'start_time', 'end_date', 'end_time', 'timezone'],
  ['type', 'link', 'isUndecided', 'venue_name', 'address', 'zipcode', 'city', 'state'],
  ['oldParticipant', 'participant', 'seenPerformers'],
  ['hasCost', 'cost_per_person'],
  ['hasLimit', 'maximum_attendees'],
  ['hasQuestions', 'questions'],
  ['hasTickets', 'ticket_link'],
  ['images', 'mediaBefore'],
]

/** For an event that was added by an earlier try, and never loaded. */
const neverSent = { event_status: '', event_user_setting_id: '', chip_in_id: '' }

type Written = ReturnType<typeof formOf> & FeeFields & typeof neverSent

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
  const { eventData: edited } = getState().eventForm
  const load = (event_id: string) => dispatch(loadDraft(event_id))
  const latest = edited && (await dispatch(takeLatest(() => load(edited.event_id), fillEvent, { together })))
  if (latest?.failure) return null
  const begun = latest?.data

  const draft = getState().eventForm
  const { eventData, images, category, means } = draft
  const media = dispatch(mediaToSave('event', images, draft))
  const form = () => formOf(getState())
  const finish = ({ event_id }: { event_id: string }) => {
    dispatch(eventKind.created())
    media.follow(event_id)
  }

  const sendEdit = (event_id: string, written: Written, send = editEvent): ReturnType<typeof editEvent> => {
    const sent = getState()
    const again = async () => {
      const now = begun && (await load(event_id))
      if (now?.failure) return { ...now, data: null }
      const eventForm = begun && now?.data ? withNews(sent.eventForm, begun, now.data, { together }) : null
      const latest = eventForm && formOf({ ...sent, eventForm })
      return sendEdit(event_id, { ...written, ...latest }, editEventLater)
    }
    const onLeft = saveLater({ words: 'Your event has been edited.', again, finish: () => finish({ event_id }) })
    return media.withEdit(event_id, (kept) => send({ event_id, ...kept, ...written }, { onLeft }))
  }
  const edit = async ({ event_id }: { event_id: string }, fee: FeeFields) => {
    if (eventData) {
      // The save names all who perform from now on.
      const performers = await dispatch(loadPerformers())
      if (!performers.ok && !foundNothing(performers)) return { ...performers, data: null }
    }
    return sendEdit(event_id, { ...(eventData?.sentBack ?? neverSent), ...form(), ...fee })
  }

  const { ok, failure, data } = await dispatch(
    saveInCategory({
      category,
      means,
      draft,
      change: changeEvent,
      edited: eventData,
      hasPaid: !!eventData?.hasPaid,
      add(fee) {
        const written = { ...form(), ...fee }
        const fields = { ...written, private_visiblity: '0' } as const
        const again = async () => {
          const added = await addEventLater(fields)
          if (!added.isAdded || !added.data) return added
          // An earlier try has added it, as it was then.
          return sendEdit(added.data.event_id, { ...neverSent, ...written }, editEventLater)
        }
        return addEvent(fields, { onLeft: saveLater({ words: 'Your event has been added.', again, finish }) })
      },
      edit,
    }),
  )
  if (!ok && !failure) await dispatch(forgetFee())

  const event_id = eventData?.event_id ?? data?.event_id
  if (!ok || !event_id) return null
  finish({ event_id })
  return event_id
}
