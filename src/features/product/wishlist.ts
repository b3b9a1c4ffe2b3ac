import { useEffect } from 'react'
import { foundNothing, rowsOf, type Outcome } from '@/core/api/answer'
import { wishlistApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { whenConnected } from '@/core/api/whenConnected'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { recordKind } from '@/core/store/recordKind'
import { moment } from '@/core/store/recordsSlice'
import { setMark } from '@/core/store/setMark'
import type { AppThunk } from '@/core/store/state'
import { whenIdle } from '@/platform/whenIdle'
import { productKind } from './productKind'
import { readProduct } from './readProduct'
import type { Product } from './types'
import { wishlistArrived, wishlistAsked } from './wishlistSlice'

const getWishlist = post(wishlistApi.WISHLIST, {
  background: true,
  read: (rows) => rowsOf(rows).flatMap((row) => readProduct(row) ?? []),
})
const addToWishlist = post(wishlistApi.ADD, { repeats: true })
const removeFromWishlist = post(wishlistApi.REMOVE, { repeats: true })

/** A product's record doesn't say whether it is saved: the wishlist does, and the presses since. */
export const savedMarks = recordKind<{ product_id: string; saved: boolean }>(productKind.name, {
  idOf: (mark) => mark.product_id,
})

/** Loads the saved products. The answer also corrects the marks that were set before it was asked for. */
export const loadWishlist = (): AppThunk<Outcome<Product[]>> => async (dispatch, getState) => {
  const askedAt = moment()
  const outcome = await getWishlist()
  if (!outcome.ok && !foundNothing(outcome)) return outcome

  const before = getState().wishlist.wishlistProductIds
  const now = (outcome.data ?? []).map(({ product_id }) => product_id)
  const marks = [...before, ...now].map((product_id) => ({ product_id, saved: now.includes(product_id) }))
  dispatch(wishlistArrived(now))
  dispatch(savedMarks.arrived(marks, askedAt))
  return outcome
}

const loadOnce =
  (retries = 0): AppThunk =>
  async (dispatch, getState) => {
    const { user, wishlist } = getState()
    if (!user.userData || (wishlist.isAsked && !retries)) return
    dispatch(wishlistAsked())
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
  (dispatch) =>
    dispatch(
      setMark(savedMarks, product_id, 'saved', saved, async (on) => {
        const outcome = await (on ? addToWishlist({ product_id }) : removeFromWishlist({ product_id }))
        // Only of what it has listed can a later answer tell that it was removed on another device.
        if (outcome.ok && on) void dispatch(loadWishlist())
        return outcome
      }),
    )
