import type { Outcome } from '@/core/api/answer'
import type { AppDispatch, AppState } from '@/core/store/state'
import { saveInCategory, type FeeFields } from '@/features/boost/saveInCategory'
import { mediaToSave } from '@/features/content/itemMedia'
import { saveLater } from '@/features/content/saveLater'
import type { PaymentMeans } from '@/features/payments/types'
import { productKind } from '@/features/product/productKind'
import { readProduct } from '@/features/product/readProduct'
import type { ProductRecord } from '@/features/product/types'
import { changeDraft, fillDraft } from '../addProductSlice'
import { addProduct, addProductLater, editProduct, editProductLater } from '../requests'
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
  const finish = (record: ProductRecord) => {
    const saved = readProduct(record)
    if (!saved) return
    if (edited) dispatch(productKind.changed(saved.product_id, saved))
    dispatch(productKind.created())
    media.follow(saved.product_id)
  }
  const edit = (
    { product_id }: { product_id: string },
    fee: FeeFields,
    send = editProduct,
  ): Promise<Outcome<ProductRecord>> => {
    const again = () => edit({ product_id }, fee, editProductLater)
    return media.withEdit(product_id, (kept) =>
      send(
        { product_id, ...kept, ...form, ...fee },
        { onLeft: saveLater({ words: 'Your listing has been edited.', again, finish }) },
      ),
    )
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
        const again = async () => {
          const added = await addProductLater(fields)
          // An earlier try has added it, as it was then.
          return added.isAdded && added.data ? edit(added.data, fee, editProductLater) : added
        }
        return addProduct(fields, { onLeft: saveLater({ words: 'Your listing has been added.', again, finish }) })
      },
      edit,
    }),
  )
  if (outcome.ok && outcome.data) finish(outcome.data)
  return outcome
}
