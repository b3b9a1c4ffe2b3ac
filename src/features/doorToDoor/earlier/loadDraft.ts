import { foundNothing } from '@/core/api/answer'
import type { AppThunk } from '@/core/store/state'
import { getCityAndState } from '@/features/accounts/requests'
import { getDeliveryOptions } from '@/features/delivery/requests'
import type { DoorToDoor } from '@/features/delivery/types'
import { productDetails } from '@/features/product/productDetails'
import type { ProductDetails } from '@/features/product/types'
import type { Purchase } from '@/features/purchase/types'
import { draftFrom } from '../rules/draftFrom'
import type { BuyerDraft } from '../types'

interface Loaded {
  product: ProductDetails
  draft: BuyerDraft
  buyer: Pick<Purchase, 'tax' | 'rememberShippingDetails'>
}

/**
 * Loads what it takes to ask for an earlier delivery again, the product included. Null if the product or the catalogue
 * didn't come, which has been told: without that, the chosen options would be lost.
 */
export const loadDraft =
  (product_id: string, earlier: DoorToDoor): AppThunk<Loaded | null> =>
  async (dispatch, getState) => {
    const [product, options, { data: town }] = await Promise.all([
      dispatch(productDetails.load(product_id)),
      getDeliveryOptions(),
      getCityAndState({ zipcode: earlier.d2d_buyer_zipcode }),
    ])
    if (!product || !(options.ok || foundNothing(options))) return null
    return {
      product,
      draft: draftFrom(earlier, options.data ?? [], town?.state_id ?? ''),
      buyer: {
        tax: town?.sales_tax ?? '',
        rememberShippingDetails: getState().user.userData?.remember_shipping === '1',
      },
    }
  }
