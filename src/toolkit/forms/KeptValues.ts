import { createContext } from 'react'

/**
 * For forms that go for a while: those in an overlay while another screen is in front, those of a screen while its login has
 * ended. What was typed is kept here, by the names of the fields, until they are back.
 */
export function keepValues() {
  const values = new Map<string, object>()
  let isHidden = false
  return {
    setHidden: (hidden: boolean) => void (isHidden = hidden),
    /** To be called when a form goes. */
    keep: (names: string, typed: object) => void (isHidden && values.set(names, typed)),
    find: (names: string) => values.get(names),
    /** To be called when it is back. */
    forget: (names: string) => void values.delete(names),
  }
}

export const KeptValues = createContext<ReturnType<typeof keepValues> | null>(null)
