import { MyPopUpClass } from '@/core/signals/overlays'
import type { AppDispatch, AppState } from '@/core/store/state'
import { RootNavigation } from '@/navigation/RootNavigation'
import { discardAd } from './addProductSlice'

/** Asks whether to give up the draft, and then closes all steps. The cross of an edit leads on to the product's page. */
export const askToDiscard = (by: 'cross' | 'cancel') => (dispatch: AppDispatch, getState: () => AppState) => {
  const discard = () => {
    const product_id = getState().addProduct.edit_product_data?.product_id
    RootNavigation.popToTabs()
    if (by === 'cross' && product_id) RootNavigation.navigate('productDetail', { product_id, fromProfile: true })
    dispatch(discardAd())
  }
  MyPopUpClass.alert('Discard', 'Are you sure you want to discard changes ?', [
    { text: 'Yes', onClick: discard },
    { text: 'No' },
  ])
}
