import { useEffect, useState } from 'react'
import { useAppSelector } from '@/core/store/hooks'
import { backToCategories } from './frame/backToCategories'

/**
 * For every step after the first, which takes its place if it was opened without a draft. Returns whether there was one.
 * Only the opening counts: a draft is also emptied under a step, once it has been saved or given up.
 */
export function useDraftGate() {
  const [hadDraft] = useState(useAppSelector((state) => state.addProduct.category !== null))
  useEffect(() => {
    if (!hadDraft) backToCategories()
  }, [hadDraft])
  return hadDraft
}
