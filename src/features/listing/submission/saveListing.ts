import type { AppDispatch, AppState } from '@/core/store/state'
import { saveInCategory } from '@/features/boost/saveInCategory'
import { addLater } from '@/features/content/addLater'
import { mediaToSave } from '@/features/content/itemMedia'
import type { PaymentMeans } from '@/features/payments/types'
import { productKind } from '@/features/product/productKind'
import { readProduct } from '@/features/product/readProduct'
import type { ProductRecord } from '@/features/product/types'
import { changeDraft, fillDraft } from '../addProductSlice'
import { addProduct, addProductLater, editProduct } from '../requests'
import { listingForm } from './listingForm'
import { refreshEdit } from './refreshEdit'

/** Saves the draft, with the `means` for its category's fee if it owes one, and sends its new media after it. */
export const saveListing = (means?: PaymentMeans) => async (dispatch: AppDispatch, getState: () => AppState) => {
  const { edit_product_data: opened } = getState().addProduct
  const refreshed = opened && (await dispatch(refreshEdit(opened)))
  if (refreshed && !refreshed.ok) return refreshed

  const state = getState()
  const draft = state.addProduct
  if (opened) dispatch(fillDraft({ lastSent: { ...draft, lastSent: null } }))
  const { edit_product_data: edited, category } = draft
  const media = dispatch(mediaToSave('product', draft.uploadImage, draft))
  const form = listingForm(state)
  const finish = ({ product_id }: Pick<ProductRecord, 'product_id'>) => {
    dispatch(productKind.created())
    media.follow(product_id)
  }
  const outcome = await dispatch(
    saveInCategory({
      category,
      means,
      draft,
      change: changeDraft,
      edited,
      hasPaid: !!edited?.paidDetails,
      add(fee) {
        const fields = { ...form, ...fee }
        return addProduct(fields, {
          onLeft: () => addLater('listing', fields, () => addProductLater(fields), finish),
        })
      },
      edit: ({ product_id }: { product_id: string }, fee) =>
        media.withEdit(product_id, (kept) => editProduct({ product_id, ...kept, ...form, ...fee })),
    }),
  )

  const saved = outcome.ok && outcome.data && readProduct(outcome.data)
  if (saved) {
    if (edited) dispatch(productKind.changed(saved.product_id, saved))
    finish(saved)
  }
  return outcome
}
