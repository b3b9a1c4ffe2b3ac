import { useState } from 'react'
import { noFilter, type ProductFilter } from './productQuery'

export interface AppliedFilter {
  filter: ProductFilter
  /** The user has applied a filter. */
  isApplied: boolean
  apply: (filter: ProductFilter) => void
  clear: () => void
}

/** The filter of a product screen. `sort` is the sort order that the screen was opened with. Another one resets it. */
export function useProductFilter(sort?: string): AppliedFilter {
  const [{ filter, isApplied, openedWith }, setState] = useState(() => initialState(sort))
  if (openedWith !== sort) setState(initialState(sort))
  return {
    filter,
    isApplied,
    apply: (chosen) => setState({ filter: chosen, isApplied: true, openedWith: sort }),
    clear: () => setState({ filter: noFilter, isApplied: false, openedWith: sort }),
  }
}

const initialState = (sort?: string) => ({
  filter: sort ? { ...noFilter, filter: sort } : noFilter,
  isApplied: false,
  openedWith: sort,
})
