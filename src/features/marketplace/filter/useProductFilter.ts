import { useState } from 'react'
import { noFilter, type ProductFilter } from '../list/productQuery'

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

/** The filter of a product screen. `sort` is the order that the screen was opened with. */
export function useProductFilter(sort = noFilter.filter, onApplied?: () => void): ProductFiltering {
  const [filter, setFilter] = useState({ ...noFilter, filter: sort })
  const [draft, setDraft] = useState(filter)
  const [isApplied, setApplied] = useState(false)

  const settle = (next: ProductFilter, isMarked: boolean) => {
    setFilter(next)
    setDraft(next)
    setApplied(isMarked)
    onApplied?.()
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
