import { useState } from 'react'
import { TABS, type TabTitle } from './eventQuery'

interface Search {
  /** What stands in the search box. */
  text: string
  /** What the list has been searched for, if anything. */
  keyword?: string
  /** How often: the same words can be searched for again. */
  round: number
}

const noSearch: Search = { text: '', round: 0 }
const noSearches: Record<TabTitle, Search> = { ALL: noSearch, GOING: noSearch, SAVED: noSearch, PAST: noSearch }

const allTabs = TABS.map(({ title }) => title)

/** Each tab has a search of its own, and they share one box. */
export function useTabSearches(current: TabTitle) {
  const [searches, setSearches] = useState(noSearches)

  const change = (tabs: readonly TabTitle[], changes: Partial<Search>) =>
    setSearches((before) => {
      const after = { ...before }
      for (const tab of tabs) after[tab] = { ...before[tab], ...changes }
      return after
    })

  return {
    searches,
    type: (text: string) => change([current], { text }),
    search: (keyword: string) => change([current], { text: keyword, keyword, round: searches[current].round + 1 }),
    /** The lists show everything again, and the words stay in the box. */
    end: () => change(allTabs, { keyword: undefined, round: 0 }),
    /** The lists stay as they are. */
    emptyBox: () => change(['ALL', current], { text: '' }),
    forget: () => setSearches(noSearches),
  }
}
