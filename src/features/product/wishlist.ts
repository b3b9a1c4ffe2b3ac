import { useEffect } from 'react'
import type { Outcome } from '@/core/api/answer'
import { whenConnected } from '@/core/api/whenConnected'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { recordKind } from '@/core/store/recordKind'
import { moment } from '@/core/store/recordsSlice'
import { setMark } from '@/core/store/setMark'
import type { AppThunk } from '@/core/store/state'
import { whenIdle } from '@/platform/whenIdle'
import { addToWishlist, fetchWishlist, removeFromWishlist } from './wishlistSlice'

/** A product's record doesn't say whether it is saved, so that mark is a record of its own. */
export const savedMarks = recordKind<{ product_id: string; saved: boolean }>('savedProduct', {
  idOf: (mark) => mark.product_id,
})

/** Loads the saved products. The answer also corrects the marks that were set before it was asked for. */
export const loadWishlist = (): AppThunk<Outcome<unknown>> => async (dispatch, getState) => {
  const askedAt = moment()
  const before = getState().wishlist.wishlistProductIds
  const outcome = await dispatch(fetchWishlist())
  if (!outcome.ok) return outcome

  const now = getState().wishlist.wishlistProductIds
  const marks = [...before, ...now].map((product_id) => ({ product_id, saved: now.includes(product_id) }))
  dispatch(savedMarks.arrived(marks, askedAt))
  return outcome
}

const loadOnce =
  (retries = 0): AppThunk =>
  async (dispatch, getState) => {
    const { user, wishlist } = getState()
    if (!user.userData || wishlist.hasLoaded || wishlist.isLoadingWishlist) return
    const { failure } = await dispatch(loadWishlist())
    if (failure) whenConnected(() => void dispatch(loadOnce(retries + 1)), retries)
  }

/** Sees to it that the wishlist of whoever is logged in gets loaded, once. */
export function useWishlist() {
  const dispatch = useAppDispatch()
  const user_id = useUser()?.user_id

  useEffect(() => {
    if (user_id) return whenIdle(() => void dispatch(loadOnce()))
  }, [dispatch, user_id])
}

/** Saves a product or takes it off the wishlist. It shows at once, and is taken back if the server doesn't agree. */
export const setSaved =
  (product_id: string, saved: boolean): AppThunk =>
  (dispatch, getState) =>
    dispatch(
      setMark(savedMarks, product_id, 'saved', saved, async (on) => {
        const outcome = await dispatch(on ? addToWishlist({ product_id }) : removeFromWishlist({ product_id }))
        // The answer to a save doesn't bring the product's row, and a load that is under way may bring a removed one.
        if (outcome.ok && (on || getState().wishlist.isLoadingWishlist)) void dispatch(loadWishlist())
        return outcome
      }),
    )
