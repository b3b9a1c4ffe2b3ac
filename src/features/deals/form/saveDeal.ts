import type { AppDispatch, AppState } from '@/core/store/state'
import { mediaToSave } from '@/features/content/itemMedia'
import { addOnce } from '@/features/payments/addOnce'
import { dealKind } from '../dealKind'
import { dealFormData } from './dealFormData'
import { changeDeal } from './dealFormSlice'
import { addDealForm, editDealForm } from './requests'

/** Saves the draft and sends its new media after it. `percentage` is the platform's share, or empty if that is unknown. */
export const saveDeal = (percentage: string) => async (dispatch: AppDispatch, getState: () => AppState) => {
  const draft = getState().dealForm
  const media = dispatch(mediaToSave('deal', draft.images, draft))
  const form = dealFormData(draft, percentage)
  const edit = (deals_id: string) => media.withEdit(deals_id, (kept) => editDealForm({ ...form, ...kept, deals_id }))
  const add = (attempt_id: string) => addDealForm({ ...form, attempt_id })
  const outcome = await (draft.deals_id
    ? edit(draft.deals_id)
    : dispatch(addOnce({ draft, change: changeDeal, add, edit: ({ deals_id }) => edit(deals_id) })))

  const id = draft.deals_id || outcome.data?.deals_id
  if (outcome.ok && id) {
    dispatch(dealKind.created())
    media.follow(id)
  }
  return outcome.ok && id ? id : null
}
