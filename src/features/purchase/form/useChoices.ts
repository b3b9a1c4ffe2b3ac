import { useLayoutEffect } from 'react'
import { useAppDispatch, useAppSelector, useSettings } from '@/core/store/hooks'
import type { ProductDetails } from '@/features/product/types'
import { changePurchase, selectMethod } from '../buyNowSlice'
import { obviousChoices } from '../rules/choiceRules'
import type { Choices } from '../types'

/** The form's draft in `buyNow`. What needs no asking is filled in, also when the settings or a new stock come late. */
export function useChoices(product: ProductDetails) {
  const dispatch = useAppDispatch()
  const settings = useSettings()
  const draft: Choices = useAppSelector((state) => state.buyNow)

  useLayoutEffect(() => {
    const obvious = obviousChoices(product, settings, draft)
    if (Object.keys(obvious).length) dispatch(changePurchase(obvious))
  }, [dispatch, product, draft, settings])

  const onChange = (changes: Partial<Choices>) => {
    if (changes.orderType) dispatch(selectMethod(changes.orderType))
    dispatch(changePurchase(changes))
  }
  return { draft, onChange }
}
