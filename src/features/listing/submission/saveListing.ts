import { refreshUser } from '@/core/session/refreshUser'
import type { AppDispatch, AppState } from '@/core/store/state'
import { queueMedia } from '@/features/content/queueMedia'
import { newAttemptId } from '@/features/payments/newAttemptId'
import { paymentFields } from '@/features/payments/paymentFields'
import type { PaymentMeans } from '@/features/payments/types'
import { products } from '@/features/product/products'
import { readProduct } from '@/features/product/readProduct'
import { splitMedia } from '@/toolkit/upload/mediaItems'
import { changeDraft } from '../addProductSlice'
import { addProduct, editProduct } from '../requests'
import type { ListingDraft } from '../types'
import { listingForm } from './listingForm'

/** More saves name a means than owe a fee, a member's too. The server decides which are charged. */
const namesPayment = ({ category, edit_product_data: edited }: ListingDraft) =>
  edited ? !!category?.paid_listing && !edited.paidDetails : category?.paid_listing === '1'

/** Saves the draft, with the `means` for its category's fee if it owes one, and sends its new media after it. */
export const saveListing = (means?: PaymentMeans) => async (dispatch: AppDispatch, getState: () => AppState) => {
  const state = getState()
  const { edit_product_data: edited, category, uploadImage } = state.addProduct

  // All tries to add one draft are one attempt, so that a lost answer makes no second listing. An edit can be repeated.
  const attempt_id = (!edited && state.addProduct.attempt_id) || newAttemptId()
  dispatch(changeDraft({ attempt_id }))
  const payment =
    namesPayment(state.addProduct) &&
    paymentFields(means ?? { kind: 'saved' }, category?.listing_price ?? 0, state.user.userData, attempt_id)

  const { withSave, upload } = splitMedia(uploadImage, { isEdit: !!edited })
  const form = { ...listingForm(state), ...payment }
  const outcome = await (edited
    ? editProduct({ product_id: edited.product_id, ...withSave, ...form })
    : addProduct({ ...form, attempt_id }))

  // A member may have been refused because the membership is over. The next try then asks for the fee.
  const isRefused = !outcome.ok && !outcome.failure
  if (isRefused && !means && category?.paid_listing === '1') await dispatch(refreshUser())

  const saved = outcome.ok && outcome.data && readProduct(outcome.data)
  if (saved) {
    if (edited) dispatch(products.changed(saved.product_id, saved))
    dispatch(products.created())
    if (upload) dispatch(queueMedia('product', saved.product_id, upload))
  }
  return outcome
}
