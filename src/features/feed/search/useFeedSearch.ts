import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'
import { searchWords } from '@/features/header/rules/searchWords'
import type { Search, SearchKind } from './searchKinds'

/** What stands in the search box, and the search that was last begun with it. Any return to the screen ends both. */
export function useFeedSearch() {
  const [typed, setTyped] = useState('')
  const [search, setSearch] = useState<Search | null>(null)

  const end = () => {
    setTyped('')
    setSearch(null)
  }

  const isFocused = useIsFocused()
  const [wasFocused, setWasFocused] = useState(isFocused)
  if (isFocused !== wasFocused) {
    setWasFocused(isFocused)
    if (isFocused) end()
  }

  return {
    typed,
    setTyped,
    search,
    end,
    begin: (kind: SearchKind) =>
      setSearch((last) => ({ kind, keyword: searchWords(typed), round: (last?.round ?? 0) + 1 })),
  }
}
