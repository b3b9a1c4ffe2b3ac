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
import { getCategories } from '../categories/requests'
import { addProduct, addProductLater, editProduct, editProductLater } from '../requests'
import { listingForm } from './listingForm'
import { newsFor } from './newsFor'

/** The fee may have changed: the next try asks for what it is now. */
const refreshFee = () => async (dispatch: AppDispatch, getState: () => AppState) => {
  const { data: categories } = await getCategories({ without_access_token: '1' })
  const { category } = getState().addProduct
  const current = categories?.find(({ category_id }) => category_id === category?.category_id)
  if (current) dispatch(fillDraft({ category: current }))
}

/** Saves the draft, with the `means` for its category's fee if it owes one, and sends its new media after it. */
export const saveListing = (means?: PaymentMeans) => async (dispatch: AppDispatch, getState: () => AppState) => {
  const { addProduct: opened } = getState()
  const news = opened.edit_product_data && (await newsFor(opened, opened.edit_product_data))
  if (news && !news.ok) return { ...news, data: null }
  if (news?.data) dispatch(fillDraft(news.data))

  const state = getState()
  const draft = state.addProduct
  if (news) dispatch(fillDraft({ lastSent: { ...draft, lastSent: null } }))
  const { edit_product_data: edited } = draft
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
    { product_id }: Pick<ProductRecord, 'product_id'>,
    fee: FeeFields,
    send = editProduct,
    written = form,
  ): Promise<Outcome<ProductRecord>> => {
    const again = async () => {
      const later = edited && (await newsFor(draft, edited))
      if (later && !later.ok) return { ...later, data: null }
      const latest = listingForm({ ...state, addProduct: { ...draft, ...later?.data } })
      return edit({ product_id }, fee, editProductLater, latest)
    }
    return media.withEdit(product_id, (kept) =>
      send(
        { product_id, ...kept, ...written, ...fee },
        { onLeft: saveLater({ words: 'Your listing has been edited.', again, finish }) },
      ),
    )
  }
  const outcome = await dispatch(
    saveInCategory({
      // The fee is that of the category which the seller has seen. Where another device has chosen one with a fee, it is asked for.
      category: opened.category,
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
  if (!outcome.ok && !outcome.failure) await dispatch(refreshFee())
  return outcome
}
