import { refreshUser } from '@/core/session/refreshUser'
import type { AppDispatch, AppState } from '@/core/store/state'
import { queueMedia } from '@/features/content/queueMedia'
import { addOnce } from '@/features/payments/addOnce'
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
  const draft = state.addProduct
  const { edit_product_data: edited, category } = draft
  const { withSave, upload } = splitMedia(draft.uploadImage, { isEdit: !!edited })
  const formFor = (attempt_id: string) => ({
    ...listingForm(state),
    ...(namesPayment(draft) &&
      paymentFields(means ?? { kind: 'saved' }, category?.listing_price ?? 0, state.user.userData, attempt_id)),
  })
  const edit = ({ product_id }: { product_id: string }) =>
    editProduct({ product_id, ...withSave, ...formFor(newAttemptId()) })
  const add = (attempt_id: string) => addProduct({ ...formFor(attempt_id), attempt_id })
  const outcome = await (edited ? edit(edited) : dispatch(addOnce({ draft, change: changeDraft, add, edit })))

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
