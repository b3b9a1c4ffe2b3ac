import { useRoute } from '@react-navigation/native'
import { useLayoutEffect } from 'react'
import { useClosingGuard } from './useClosingGuard'

/** The screens with unfinished work, by the key of their route. */
const holders = new Set<{ key: string }>()

/** Whether work on this screen would be lost with it. */
export const isUnfinished = ({ key }: { key?: string }) => [...holders].some((holder) => holder.key === key)

export const hasUnfinished = () => holders.size > 0

/** Until the function returned is called, no other screen opens in this one's place. */
export function holdScreen(key: string) {
  const holder = { key }
  holders.add(holder)
  return () => void holders.delete(holder)
}

/**
 * While a screen has unfinished work, no other one opens in its place, and the browser asks before a reload, unless that
 * keeps the work.
 */
export function useUnfinished(hasWork: boolean, { outlivesReload = false } = {}) {
  const { key } = useRoute()
  useLayoutEffect(() => (hasWork ? holdScreen(key) : undefined), [hasWork, key])
  useClosingGuard(hasWork && !outlivesReload)
}
