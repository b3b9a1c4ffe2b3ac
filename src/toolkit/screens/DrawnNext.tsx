import { useDeferredValue, type ReactNode } from 'react'

/** What lies below the first screenful is drawn right after it, so that the top of the page doesn't wait for it. */
export const DrawnNext = ({ children }: { children: ReactNode }) => useDeferredValue(children, null)
