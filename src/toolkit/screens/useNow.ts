import { useEffect, useState } from 'react'

/**
 * The time, counted like `Date.now()` and told anew each minute. Whatever a component draws from the clock takes it from
 * here: the compiler keeps each result until something that it was made of changes.
 */
export function useNow(): number {
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), 60_000)
    return () => clearInterval(timer)
  }, [])
  return now
}
