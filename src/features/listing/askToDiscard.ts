import { askToConfirm } from '@/core/signals/askToConfirm'
import type { AppThunk } from '@/core/store/state'
import { RootNavigation } from '@/navigation/RootNavigation'

/** Asks whether to give up the draft, and then closes all steps. The cross of an edit leads on to the product's page. */
export const askToDiscard =
  (by: 'cross' | 'cancel'): AppThunk =>
  async (_, getState) => {
    if (!(await askToConfirm('Discard', 'Are you sure you want to discard changes ?', ['Yes', 'No']))) return
    const { addProduct, window } = getState()
    const product_id = addProduct.edit_product_data?.product_id
    if (by === 'cross' && product_id)
      RootNavigation.endFlow(window.form, 'productDetail', { product_id, fromProfile: true })
    else RootNavigation.endFlow(window.form)
  }
