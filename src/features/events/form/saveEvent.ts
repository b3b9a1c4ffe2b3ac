import { foundNothing, type Outcome } from '@/core/api/answer'
import { refreshUser } from '@/core/session/refreshUser'
import type { AppState, AppThunk } from '@/core/store/state'
import { queueMedia } from '@/features/content/queueMedia'
import { addOnce } from '@/features/payments/addOnce'
import { newAttemptId } from '@/features/payments/newAttemptId'
import { paymentFields } from '@/features/payments/paymentFields'
import { splitMedia } from '@/toolkit/upload/mediaItems'
import { events } from '../events'
import { categoryFee } from './categoryFee'
import { eventForm } from './eventForm'
import { changeEvent } from './eventFormSlice'
import { loadPerformers } from './performers'
import { addEvent, editEvent } from './requests'

type Saved = Outcome<{ event_id: string }>

/** All that a save sends of the draft, but for its media. A fee is paid only by means that were chosen. */
function formOf(state: AppState, attempt_id: string) {
  const { eventForm: draft, user } = state
  const fee = categoryFee(state)
  const payment = fee &&
    draft.means && { paid_category: '1', ...paymentFields(draft.means, fee.price, user.userData, attempt_id) }
  return { ...eventForm(draft, user), ...payment }
}

/** An edit can be repeated: it says all that the event is to be, and the server charges for an event once. */
const saveEdit =
  (event_id: string): AppThunk<Saved> =>
  async (dispatch, getState) => {
    const { eventData, images } = getState().eventForm
    if (eventData) {
      // The save names all who perform from now on.
      const performers = await dispatch(loadPerformers())
      if (!performers.ok && !foundNothing(performers)) return { ...performers, data: null }
    }
    return editEvent({
      event_id,
      event_status: eventData?.event_status ?? '',
      ...splitMedia(images, { isEdit: !!eventData }).withSave,
      ...formOf(getState(), newAttemptId()),
      event_user_setting_id: eventData?.event_user_setting?.event_user_setting_id ?? '',
      chip_in_id: eventData?.event_chip_in.id ?? '',
    })
  }

const saveNew = (): AppThunk<Saved> => (dispatch, getState) =>
  dispatch(
    addOnce({
      draft: getState().eventForm,
      change: changeEvent,
      add: (attempt_id) => addEvent({ ...formOf(getState(), attempt_id), private_visiblity: '0', attempt_id }),
      edit: ({ event_id }) => dispatch(saveEdit(event_id)),
    }),
  )

/** Saves the draft, and sends its new media after it. Gives the event's id once it is saved. */
export const saveEvent = (): AppThunk<string | null> => async (dispatch, getState) => {
  const { eventData, images, category, means } = getState().eventForm
  const { ok, failure, data } = await dispatch(eventData ? saveEdit(eventData.event_id) : saveNew())

  if (!ok && !failure) {
    // The card may have been declined: the next try asks anew how to pay. Or a membership is over, which brings a fee.
    dispatch(changeEvent({ means: null }))
    if (!means && category?.paid_listing === '1') await dispatch(refreshUser())
  }
  const event_id = eventData?.event_id ?? data?.event_id
  if (!ok || !event_id) return null
  dispatch(events.created())
  const { upload } = splitMedia(images, { isEdit: !!eventData })
  if (upload) dispatch(queueMedia('event', event_id, upload))
  return event_id
}
