import { useState } from 'react'

/** Does a form's work once at a time, and tells whether it is under way. */
export function useSubmit<Input extends unknown[]>(work: (...input: Input) => Promise<unknown>) {
  const [isBusy, setBusy] = useState(false)
  const submit = (...input: Input) => {
    if (isBusy) return
    setBusy(true)
    void work(...input).finally(() => setBusy(false))
  }
  return [submit, isBusy] as const
}
