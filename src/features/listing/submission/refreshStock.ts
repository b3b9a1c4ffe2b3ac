import type { Outcome } from '@/core/api/answer'
import type { AppThunk } from '@/core/store/state'
import { getProductDetails } from '@/features/product/requests'
import { findVariant, valuesOf } from '@/features/product/rules/variants'
import type { ProductRecord } from '@/features/product/types'
import { fillDraft } from '../addProductSlice'
import { stockOf } from '../edit/draftOf'

/**
 * Takes into the draft of an edit what has been sold since it began: saved as it is, it would put those pieces on sale
 * again. What the seller has counted anew stays.
 */
export const refreshStock =
  (edited: ProductRecord): AppThunk<Outcome<ProductRecord>> =>
  async (dispatch, getState) => {
    const outcome = await getProductDetails({ product_id: edited.product_id })
    if (!outcome.ok || !outcome.data) return outcome

    const { quantity, variants, new_variants, variants_type } = outcome.data
    const [before, now] = [stockOf(edited), stockOf(outcome.data)]
    const draft = getState().addProduct
    dispatch(
      fillDraft({
        edit_product_data: { ...edited, quantity, variants, new_variants, variants_type },
        productQuantity: draft.productQuantity === before.productQuantity ? now.productQuantity : draft.productQuantity,
        variants: draft.variants.map((row) => {
          const [known, current] = [before, now].map((stock) => findVariant(stock.variants, valuesOf(row)))
          return current && row.quantity === known?.quantity ? { ...row, quantity: current.quantity } : row
        }),
      }),
    )
    return outcome
  }
