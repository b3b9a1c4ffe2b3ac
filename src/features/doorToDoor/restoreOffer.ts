import type { AppThunk } from '@/core/store/state'
import type { DoorToDoor } from '@/features/delivery/types'
import { setOfferDataD2D } from '@/features/purchase/fromEarlier'
import { changeD2DBuyer } from './buyerSlice'
import { loadDraft } from './earlier/loadDraft'

type EarlierOffer = Parameters<typeof setOfferDataD2D>[0]

/** Starts a new offer with the items and the delivery of an earlier one, but no times. If it did, open the offer form. */
export const restoreOffer =
  (offer: EarlierOffer, delivery: DoorToDoor): AppThunk<boolean> =>
  async (dispatch) => {
    const loaded = await dispatch(loadDraft(offer.product_id, delivery))
    if (!loaded) return false
    dispatch(setOfferDataD2D(offer, loaded.buyer))
    dispatch(changeD2DBuyer(loaded.draft))
    return true
  }
