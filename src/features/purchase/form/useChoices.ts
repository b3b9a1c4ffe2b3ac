import { useLayoutEffect } from 'react'
import { useAppDispatch, useSettings } from '@/core/store/hooks'
import type { ProductDetails } from '@/features/product/types'
import { changePurchase, noPurchase, selectMethod } from '../buyNowSlice'
import { obviousChoices } from '../rules/choiceRules'
import type { Choices } from '../types'

/** The form's draft in `buyNow`. What needs no asking is filled in, also when the settings or a new stock come late. */
export function useChoices(product: ProductDetails, purchase: Choices | null) {
  const dispatch = useAppDispatch()
  const settings = useSettings()

  useLayoutEffect(() => {
    const obvious = purchase ? obviousChoices(product, settings, purchase) : {}
    if (Object.keys(obvious).length) dispatch(changePurchase(obvious))
  }, [dispatch, product, purchase, settings])

  const onChange = (changes: Partial<Choices>) => {
    if (changes.orderType) dispatch(selectMethod(changes.orderType))
    dispatch(changePurchase(changes))
  }

  const draft: Choices = purchase ?? noPurchase
  return { draft, onChange }
}
