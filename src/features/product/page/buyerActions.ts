import { alert, toast } from '@/core/signals/overlays'
import { readUnderLoader } from '@/core/signals/underLoader'
import type { AppThunk } from '@/core/store/state'
import type { AppNavigation } from '@/navigation/routes'
import { openWebLink } from '@/toolkit/outside/openLinks'
import { downloadLink } from '@/toolkit/outside/shareApp'
import { productDetails } from '../productDetails'
import { refusals } from '../rules/refusals'
import { canBeBought } from '../rules/stock'
import { startBuying } from '../startBuying'
import type { Product, ProductDetails } from '../types'

type Navigation = Pick<AppNavigation, 'navigate' | 'goBack'>

/**
 * The product as the server has it now, if the user may buy it. A guest logs in first, and goes from there straight to
 * `goto`, which checks the same.
 */
const productToBuy =
  (
    { product_id, user_id }: Product,
    navigation: Navigation,
    { goto, toOwner }: { goto: 'productDetail2Screen' | 'MakeOffer'; toOwner: string },
  ): AppThunk<ProductDetails | void> =>
  async (dispatch, getState) => {
    const user = getState().user.userData
    if (!user) return navigation.navigate('loginScreen', { goto, gotoParams: { product_id } })
    if (user.user_id === user_id) return toast(toOwner)

    // Without a record, the request has said why.
    const fresh = await readUnderLoader(() => dispatch(productDetails.load(product_id)))
    if (!fresh) return
    if (canBeBought(fresh)) return fresh

    navigation.goBack()
    toast(refusals.notForSale)
  }

export const buyProduct =
  (product: Product, navigation: Navigation): AppThunk =>
  async (dispatch) => {
    const toOwner = refusals.buyingOwn.text
    const fresh = await dispatch(productToBuy(product, navigation, { goto: 'productDetail2Screen', toOwner }))
    if (fresh) await dispatch(startBuying(fresh, navigation))
  }

export const makeOffer =
  (product: Product, navigation: Navigation): AppThunk =>
  async (dispatch) => {
    const toOwner = refusals.offeringForOwn.text
    const fresh = await dispatch(productToBuy(product, navigation, { goto: 'MakeOffer', toOwner }))
    if (fresh) navigation.navigate('MakeOffer', { product_id: fresh.product_id })
  }

const askForUpdate = () =>
  alert('Update App', 'App update required to buy this product.', [
    { text: 'UPDATE', onClick: () => void openWebLink(downloadLink) },
    { text: 'SKIP' },
  ])

/** Whether the form for an offer by message may open. If not, this says why; a guest's login returns to the product. */
export function mayOfferByMessage(product: ProductDetails, userId: string | undefined, navigation: Navigation) {
  if (!userId) navigation.navigate('loginScreen')
  else if (userId === product.user_id) toast(refusals.offeringForOwn)
  else if (product.needsNewerApp) askForUpdate()
  else return true
  return false
}
