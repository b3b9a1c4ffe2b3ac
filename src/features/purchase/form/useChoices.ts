import { useIsFocused } from '@react-navigation/native'
import { useLayoutEffect } from 'react'
import { useAppDispatch, useAppSelector, useSettings } from '@/core/store/hooks'
import type { ProductDetails } from '@/features/product/types'
import { changePurchase, selectMethod } from '../buyNowSlice'
import { obviousChoices } from '../rules/choiceRules'
import type { Choices } from '../types'
import { useFitting } from '../useFitting'

/** The form's draft in `buyNow`. What needs no asking is filled in where it can be seen, also when the settings come late. */
export function useChoices(product: ProductDetails) {
  const dispatch = useAppDispatch()
  const settings = useSettings()
  const draft: Choices = useAppSelector((state) => state.buyNow)
  const isFocused = useIsFocused()

  useFitting(product)
  useLayoutEffect(() => {
    if (!isFocused) return
    const obvious = obviousChoices(product, settings, draft)
    if (Object.keys(obvious).length) dispatch(changePurchase(obvious))
  }, [dispatch, product, draft, settings, isFocused])

  const onChange = (changes: Partial<Choices>) => {
    if (changes.orderType) dispatch(selectMethod(changes.orderType))
    // A carrier's price is for so many pieces.
    dispatch(changePurchase({ ...changes, shippoShippingDetails: null }))
  }
  return { draft, onChange }
}
