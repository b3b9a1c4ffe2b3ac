import { useState } from 'react'
import { noFilter, type ProductFilter } from './productQuery'

export interface AppliedFilter {
  filter: ProductFilter
  /** People have narrowed the lists by themselves. */
  isApplied: boolean
  apply: (filter: ProductFilter) => void
  clear: () => void
}

/** How a grid screen's lists are sorted and narrowed; `sort` is what it was opened with. */
export function useProductFilter(sort?: string): AppliedFilter {
  const [{ filter, isApplied, openedWith }, set] = useState(() => start(sort))
  if (openedWith !== sort) set(start(sort))
  return {
    filter,
    isApplied,
    apply: (chosen) => set({ filter: chosen, isApplied: true, openedWith: sort }),
    clear: () => set({ filter: noFilter, isApplied: false, openedWith: sort }),
  }
}

const start = (sort?: string) => ({
  filter: sort ? { ...noFilter, filter: sort } : noFilter,
  isApplied: false,
  openedWith: sort,
})
