import { useEffect, useEffectEvent, useState } from 'react'

/** What a search suggests for a text, and nothing for null. The last answer stays until that for the newest text has come. */
export function useSuggestions<Suggestion>(text: string | null, search: (text: string) => Promise<Suggestion[]>) {
  const [found, setFound] = useState<Suggestion[]>([])
  const ask = useEffectEvent(search)

  useEffect(() => {
    if (text === null) return setFound([])
    let isCurrent = true
    void ask(text).then((suggestions) => isCurrent && setFound(suggestions))
    return () => void (isCurrent = false)
  }, [text])

  return found
}
