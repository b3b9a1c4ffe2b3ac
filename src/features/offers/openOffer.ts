import { underLoader } from '@/core/signals/underLoader'
import type { AppThunk } from '@/core/store/state'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { Opener } from '@/navigation/routes'
import { offerDetails } from './offerDetails'

/**
 * Loads an offer under the loader and opens its page, with `replace` in the place of the screen on top. If it can't be
 * loaded, nothing opens.
 */
export const openOffer =
  (offer_id: string, navigation: Opener, { replace = false } = {}): AppThunk =>
  async (dispatch) => {
    if (!(await underLoader(dispatch(offerDetails.load(offer_id))))) return
    const params = { offer_id, fromOffer: true }
    if (replace) RootNavigation.replace('OfferDetail', params)
    else navigation.navigate('OfferDetail', params)
  }
