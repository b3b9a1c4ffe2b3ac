import { foundNothing, type Outcome } from '@/core/api/answer'
import { refreshUser } from '@/core/session/refreshUser'
import type { AppState, AppThunk } from '@/core/store/state'
import { queueMedia } from '@/features/content/queueMedia'
import { newAttemptId } from '@/features/payments/newAttemptId'
import { paymentFields } from '@/features/payments/paymentFields'
import { splitMedia } from '@/toolkit/upload/mediaItems'
import { events } from '../events'
import { categoryFee } from './categoryFee'
import { eventForm } from './eventForm'
import { changeEvent } from './eventFormSlice'
import { loadPerformers } from './performers'
import { addEvent, editEvent } from './requests'

type Saved = Pick<Outcome<unknown>, 'ok' | 'failure'> & { event_id?: string }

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
      if (!performers.ok && !foundNothing(performers)) return performers
    }
    const { ok, failure } = await editEvent({
      event_id,
      event_status: eventData?.event_status ?? '',
      ...splitMedia(images, { isEdit: !!eventData }).withSave,
      ...formOf(getState(), newAttemptId()),
      event_user_setting_id: eventData?.event_user_setting?.event_user_setting_id ?? '',
      chip_in_id: eventData?.event_chip_in.id ?? '',
    })
    return { ok, failure, event_id }
  }

const saveNew = (): AppThunk<Saved> => async (dispatch, getState) => {
  const { attempt_id: earlier, mayExist } = getState().eventForm
  // All tries to add one draft are one attempt, so that a lost answer makes no second event and no second charge.
  const attempt_id = earlier || newAttemptId()
  dispatch(changeEvent({ attempt_id }))
  const { ok, failure, sent, data } = await addEvent({
    ...formOf(getState(), attempt_id),
    private_visiblity: '0',
    attempt_id,
  })
  if (failure && sent) dispatch(changeEvent({ mayExist: true }))
  // The server may only have repeated what it said to the lost try, and know nothing of what was changed since.
  if (ok && data && mayExist) return dispatch(saveEdit(data.event_id))
  return { ok, failure, event_id: data?.event_id }
}

/** Saves the draft, and sends its new media after it. Gives the event's id once it is saved. */
export const saveEvent = (): AppThunk<string | null> => async (dispatch, getState) => {
  const { eventData, images, category, means } = getState().eventForm
  const { ok, failure, event_id } = await dispatch(eventData ? saveEdit(eventData.event_id) : saveNew())

  if (!ok && !failure) {
    // The card may have been declined: the next try asks anew how to pay. Or a membership is over, which brings a fee.
    dispatch(changeEvent({ means: null }))
    if (!means && category?.paid_listing === '1') await dispatch(refreshUser())
  }
  if (!ok || !event_id) return null
  dispatch(events.created())
  const { upload } = splitMedia(images, { isEdit: !!eventData })
  if (upload) dispatch(queueMedia('event', event_id, upload))
  return event_id
}
