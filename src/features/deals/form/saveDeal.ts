import type { Grouping } from '@/core/store/drafts'
import { toast } from '@/core/signals/overlays'
import type { AppDispatch, AppState } from '@/core/store/state'
import { mediaToSave } from '@/features/content/itemMedia'
import { takeLatest } from '@/toolkit/forms/takeLatest'
import { dealKind } from '../dealKind'
import { serviceType } from '../rules/codes'
import { dealFormData } from './dealFormData'
import { fillDeal } from './dealFormSlice'
import { loadDraft } from './loadDraft'
import { addDealForm, dealsSetting, defaultMessage, editDealForm } from './requests'
import type { DealDraft } from './types'

const grouping: Grouping<keyof DealDraft> = {
  together: [
    ['service_type', 'code_type', 'discount_code', 'discount_type', 'discount_value', 'option_array'],
    ['start_date', 'end_date'],
    ['type', 'venue_location', 'zipcode', 'city', 'state'],
    ['images', 'mediaBefore'],
  ],
  // An existing server may give a voucher another id with each save.
  lists: { option_array: 'option_title', tags: '' },
}

/** Saves the draft and sends its new media after it. */
export const saveDeal = () => async (dispatch: AppDispatch, getState: () => AppState) => {
  const { deals_id } = getState().dealForm
  const latest = deals_id && (await dispatch(takeLatest(() => dispatch(loadDraft(deals_id)), fillDeal, grouping)))
  if (latest && latest.failure) return null

  const draft = getState().dealForm
  const settings = await dealsSetting()
  const percentage = settings.data?.deals_percentage ?? ''
  // An existing server stores what everybody gets of a voucher's price as it is sent.
  if (!percentage && draft.service_type === serviceType.voucher) {
    toast(settings.message || defaultMessage)
    return null
  }
  const media = dispatch(mediaToSave('deal', draft.images, draft))
  const form = dealFormData(draft, percentage)
  const finish = (saved: { deals_id: string } | null) => {
    dispatch(dealKind.created())
    if (saved) media.follow(saved.deals_id)
  }
  const options = { from: getState().window, finish, holdsPhotos: media.holdsPhotos }
  const { ok, data } = await (deals_id
    ? media.withEdit(deals_id, (kept) => editDealForm({ ...form, ...kept, deals_id }, options))
    : addDealForm(form, options))
  return ok && data ? data.deals_id : null
}
