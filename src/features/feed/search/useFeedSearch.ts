import { useState } from 'react'
import { useSearch } from '@/toolkit/lists/useSearch'
import { useReturn } from '@/toolkit/screens/useReturn'
import type { Search, SearchKind } from './searchKinds'

/** The search box, and what it has last been used to look for. Any return to the screen ends the search. */
export function useFeedSearch() {
  const { keyword, isOn, round, box, begin, end } = useSearch()
  const [kind, setKind] = useState<SearchKind>('story')
  useReturn(end)

  const look = (next: SearchKind, words: string) => {
    setKind(next)
    begin(words)
  }
  const search: Search | null = isOn ? { kind, keyword, round } : null
  return {
    search,
    box: { ...box, onSubmit: (words: string) => look('story', words) },
    /** Looks for what stands in the box, also for the same again. */
    choose: (next: SearchKind) => look(next, box.value),
    end,
  }
}
