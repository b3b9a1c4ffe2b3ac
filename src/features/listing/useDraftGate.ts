import { useEffect, useState } from 'react'
import { useAppSelector } from '@/core/store/hooks'
import { RootNavigation } from '@/navigation/RootNavigation'

/**
 * For every step after the first, which takes its place if it was opened without a draft. Returns whether there was one.
 * Only the opening counts: an edit may choose its category anew.
 */
export function useDraftGate() {
  const [hadDraft] = useState(useAppSelector((state) => state.addProduct.category !== null))
  useEffect(() => {
    if (!hadDraft) RootNavigation.replace('addDetail1')
  }, [hadDraft])
  return hadDraft
}
