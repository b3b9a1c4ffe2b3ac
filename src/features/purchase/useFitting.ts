import { useLayoutEffect } from 'react'
import { useAppDispatch, useAppSelector, useSettings } from '@/core/store/hooks'
import type { ProductDetails } from '@/features/product/types'
import { fitPurchase } from './fitPurchase'

/** Keeps the purchase to what its product offers by now, before anything else is drawn. */
export function useFitting(product: ProductDetails | null) {
  const dispatch = useAppDispatch()
  const settings = useSettings()
  const purchase = useAppSelector((state) => state.buyNow)
  useLayoutEffect(() => {
    if (product) dispatch(fitPurchase(product))
  }, [dispatch, product, settings, purchase])
}
