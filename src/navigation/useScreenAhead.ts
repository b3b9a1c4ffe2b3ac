import { useEffect } from 'react'
import { loadScreen } from './screens'

/** How long a screen's own content has the line to itself. */
const headStart = 2000

/** Loads the code of a screen to which most visits of this one go on. */
export const useScreenAhead = (name: string) =>
  useEffect(() => {
    const timer = setTimeout(() => void loadScreen(name), headStart)
    return () => clearTimeout(timer)
  }, [name])
