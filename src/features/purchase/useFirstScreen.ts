import { useIsFocused, useRoute } from '@react-navigation/native'
import { useLayoutEffect } from 'react'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { startPurchase } from './buyNowSlice'
import { endWithScreen } from './endWithScreen'

/**
 * For the screen with which a purchase begins. It takes over one that was just prepared for it from an earlier offer or
 * order, or else starts an empty one. Returns null while `buyNow` holds no purchase of this screen.
 */
export function useFirstScreen(product_id: string) {
  const dispatch = useAppDispatch()
  const { key } = useRoute()
  const isFocused = useIsFocused()
  const held = useAppSelector((state) => state.buyNow)
  const isOwn = held.firstScreen === key
  const isPrepared = held.firstScreen === null && held.product_id === product_id

  // Only in front: a purchase that began above this screen is left alone.
  useLayoutEffect(() => {
    if (!isFocused || isOwn) return
    if (!isPrepared) dispatch(startPurchase({ product_id }))
    dispatch(endWithScreen(key))
  }, [dispatch, isFocused, isOwn, isPrepared, key, product_id])

  return isOwn ? held : null
}
