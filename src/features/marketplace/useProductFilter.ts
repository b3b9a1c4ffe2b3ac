import { useState } from 'react'
import { noFilter, type ProductFilter } from './productQuery'

export interface ProductFiltering {
  /** What the lists are filtered by. */
  filter: ProductFilter
  /** The user has applied a filter. */
  isApplied: boolean
  /** What stands in the dialog. It outlives the dialog, but counts only once it is applied. */
  draft: ProductFilter
  edit: (changes: Partial<ProductFilter>) => void
  apply: () => void
  clear: () => void
}

/**
 * The filter of a product screen. `sort` is the order that the screen was opened with. Another `category` starts with
 * its own order again, and keeps the condition and the prices.
 */
export function useProductFilter(sort = noFilter.filter, category?: string): ProductFiltering {
  const [filter, setFilter] = useState({ ...noFilter, filter: sort })
  const [draft, setDraft] = useState(filter)
  const [isApplied, setApplied] = useState(false)

  const settle = (next: ProductFilter, isMarked: boolean) => {
    setFilter(next)
    setDraft(next)
    setApplied(isMarked)
  }

  const [opened, setOpened] = useState({ sort, category })
  if (opened.sort !== sort || opened.category !== category) {
    setOpened({ sort, category })
    settle({ ...filter, filter: sort }, Boolean(filter.productCondition || filter.priceMin))
  }

  return {
    filter,
    isApplied,
    draft,
    edit: (changes) => setDraft((before) => ({ ...before, ...changes })),
    apply: () => settle(draft, true),
    clear: () => settle(noFilter, false),
  }
}
