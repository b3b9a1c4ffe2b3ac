import { useState } from 'react'
import { searchWords } from '../rules/searchWords'

export type Search = ReturnType<typeof useSearch>

/**
 * A search box and what its list is searched for. Typing changes the box alone, the return key searches, and an empty
 * box ends the search. `first` is searched for at once, and again whenever other `params` arrive with it: those of a
 * route that a search elsewhere returns to.
 */
export function useSearch(first = '', params?: object) {
  const [typed, setTyped] = useState(first)
  const [asked, setAsked] = useState({ keyword: searchWords(first), isOn: first !== '', round: 0 })
  const { keyword } = asked

  const begin = (text: string) => {
    setTyped(text)
    setAsked(({ round }) => ({ keyword: searchWords(text), isOn: true, round: round + 1 }))
  }
  const showAll = () => setAsked((last) => ({ ...last, keyword: '', isOn: false }))

  const [lastParams, setLastParams] = useState(params)
  if (lastParams !== params) {
    setLastParams(params)
    begin(first)
  }

  const hasNewWords = searchWords(typed) !== keyword
  return {
    /**
     * What the list is searched for. `isOn` tells a search for nothing from none, and `round` counts the searches: the
     * same words again ask again.
     */
    ...asked,
    /** For a `SearchField`, or the box of a `MainTabHeader`. */
    box: {
      value: typed,
      onChange: (text: string) => {
        setTyped(text)
        if (!text) showAll()
      },
      onSubmit: begin,
    },
    begin,
    /** The box holds words that the list has not been searched for. */
    hasNewWords,
    /** For a filter: it narrows what stands in the box. */
    takeWords: () => {
      if (hasNewWords) begin(typed)
    },
    /** Ends the search, and the words stay in the box. */
    showAll,
    /** Ends the search, and empties the box. */
    end: () => {
      setTyped('')
      showAll()
    },
  }
}
