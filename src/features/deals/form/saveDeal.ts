import type { AppDispatch, AppState } from '@/core/store/state'
import { queueMedia } from '@/features/content/queueMedia'
import { newAttemptId } from '@/features/payments/newAttemptId'
import { splitMedia } from '@/toolkit/upload/mediaItems'
import { deals } from '../deals'
import { dealFormData } from './dealFormData'
import { changeDeal } from './dealFormSlice'
import { addDealForm, editDealForm } from './requests'

/** Saves the draft and sends its new media after it. `percentage` is the platform's share, or empty if that is unknown. */
export const saveDeal = (percentage: string) => async (dispatch: AppDispatch, getState: () => AppState) => {
  const draft = getState().dealForm
  const { deals_id } = draft

  // All tries to post one draft are one attempt, so that a lost answer makes no second deal. An edit can be repeated.
  const attempt_id = draft.attempt_id || newAttemptId()
  dispatch(changeDeal({ attempt_id }))

  const { withSave, upload } = splitMedia(draft.images, { isEdit: deals_id !== '' })
  const form = dealFormData(draft, percentage)
  const outcome = await (deals_id
    ? editDealForm({ ...form, ...withSave, deals_id })
    : addDealForm({ ...form, attempt_id }))

  const id = deals_id || outcome.data?.deals_id
  if (outcome.ok && id) {
    dispatch(deals.created())
    if (upload) dispatch(queueMedia('deal', id, upload))
  }
  return outcome.ok && id ? id : null
}
