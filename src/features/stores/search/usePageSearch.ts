import { useState } from 'react'
import { searchWords } from '@/features/header/rules/searchWords'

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
  const [typed, setTyped] = useState('')
  const [query, setQuery] = useState<PageQuery>({ keyword: '', category_id: '', round: 0 })
  const hasCategory = query.category_id !== ''

  const begin = (keyword: string, category_id = '') => {
    setTyped(keyword)
    setQuery(({ round }) => ({ keyword, category_id, round: round + 1 }))
  }
  const end = () => begin('')

  // Each choice counts once, the same choice again too.
  const [last, setLast] = useState<Picked>()
  if (picked !== last) {
    setLast(picked)
    if (picked?.category_id !== undefined) {
      begin(picked.category_name ?? '', picked.category_id)
      onPicked()
    }
  }

  return {
    query,
    /** Words are being looked for, and the way back is to all pages. */
    isSearch: query.keyword !== '' && !hasCategory,
    end,
    text: hasCategory ? `Category: ${query.keyword}` : typed,
    /** The first change of a category's name takes the category away. */
    type: hasCategory ? end : setTyped,
    search: () => begin(searchWords(typed), query.category_id),
    /** Words in the box count with the next search, whatever begins it. */
    hasNewWords: searchWords(typed) !== query.keyword,
    /** The keyword stays. */
    dropCategory: () => setQuery((before) => ({ ...before, category_id: '' })),
  }
}
