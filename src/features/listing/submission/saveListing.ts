import type { OnceOptions } from '@/core/api/send'
import type { AppDispatch, AppState } from '@/core/store/state'
import { checkMembership, feeFields } from '@/features/boost/feeFields'
import { mediaToSave } from '@/features/content/itemMedia'
import type { PaymentMeans } from '@/features/payments/types'
import { productKind } from '@/features/product/productKind'
import { fillDraft } from '../addProductSlice'
import { getCategories } from '../categories/requests'
import { newsFor, takeNews } from '../newsFor'
import { addProduct, editProduct } from '../requests'
import type { ListingFormData, SavedProduct } from '../types'
import { listingForm } from './listingForm'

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
  const { data: draft, ...loaded } = await dispatch(takeNews())
  if (!draft) return { ...loaded, data: null }

  const state = getState()
  const { edit_product_data: edited } = draft
  const media = dispatch(mediaToSave('product', draft.uploadImage, draft))
  const finish = (saved: SavedProduct | null) => {
    dispatch(productKind.created())
    if (saved) media.follow(saved.product_id)
  }
  const options = { from: state.window, finish, holdsPhotos: media.holdsPhotos }
  // The fee is that of the category which the seller has seen. Where another device has chosen one with a fee, it is asked for.
  const fee = feeFields(opened.category, means, edited && !!edited.paidDetails?.id)
  const save = (written: ListingFormData, late: Partial<OnceOptions<SavedProduct>>) => {
    const form = { ...written, ...fee }
    if (!edited) return addProduct(form, { ...options, ...late })
    const { product_id } = edited
    return media.withEdit(product_id, (kept) => editProduct({ product_id, ...kept, ...form }, { ...options, ...late }))
  }
  const again = async () => {
    const latest = edited && (await newsFor(draft, edited))
    if (latest && !latest.ok) return { ...latest, data: null }
    return save(listingForm({ ...state, addProduct: { ...draft, ...latest?.data } }), { isLate: true })
  }
  const outcome = await save(listingForm(state), { again })
  await dispatch(checkMembership(outcome, opened.category, means))
  if (!outcome.ok && !outcome.failure) await dispatch(refreshFee())
  return outcome
}
