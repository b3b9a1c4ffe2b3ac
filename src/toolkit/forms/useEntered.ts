import { createContext, use, useState } from 'react'

/** What has been entered in an overlay, by name. Its content goes while another screen is in front, and comes back after that. */
export const Entered = createContext<Map<string, unknown> | null>(null)

/** `useState` for whatever a person enters or chooses: in an overlay, it is there again after another screen has been in front. */
export function useEntered<Value>(name: string, initial: Value) {
  const entered = use(Entered)
  const [value, setValue] = useState(() => (entered?.has(name) ? (entered.get(name) as Value) : initial))
  const set = (next: Value) => {
    entered?.set(name, next)
    setValue(next)
  }
  return [value, set] as const
}
