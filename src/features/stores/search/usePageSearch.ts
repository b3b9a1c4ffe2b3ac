import { useState } from 'react'
import { useSearch } from '@/toolkit/lists/useSearch'

/** What the lists of pages are narrowed by. */
export interface PageQuery {
  keyword: string
  /** Empty for all. A category's name is also its keyword. */
  category_id: string
  /** Counts the searches, so that the same words are asked for again. */
  round: number
}

/** What the category picker has returned. */
interface Picked {
  category_id?: string
  category_name?: string
}

/** The search box of the Pages tab, and what its lists look for. */
export function usePageSearch(picked: Picked | undefined, onPicked: () => void) {
  const { keyword, round, box, hasNewWords, takeWords, ...search } = useSearch()
  const [category_id, setCategory] = useState('')
  const hasCategory = category_id !== ''

  const end = () => {
    search.end()
    setCategory('')
  }

  // Each choice counts once, the same choice again too.
  const [last, setLast] = useState<Picked>()
  if (picked !== last) {
    setLast(picked)
    if (picked?.category_id !== undefined) {
      search.begin(picked.category_name ?? '')
      setCategory(picked.category_id)
      onPicked()
    }
  }

  const query: PageQuery = { keyword, category_id, round }
  return {
    query,
    /** Words are being looked for, and the way back is to all pages. */
    isSearch: keyword !== '' && !hasCategory,
    end,
    /** The first change of a category's name takes the category away. */
    box: hasCategory ? { value: `Category: ${keyword}`, onChange: end, onSubmit: () => search.begin(keyword) } : box,
    hasNewWords,
    takeWords,
    /** The keyword stays. */
    dropCategory: () => setCategory(''),
  }
}
