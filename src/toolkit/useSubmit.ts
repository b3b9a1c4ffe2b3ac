import { useRef, useState } from 'react'

/** Does a form's work once at a time, however often it is asked to, and tells whether it is under way. */
export function useSubmit<Input extends unknown[]>(work: (...input: Input) => Promise<unknown>) {
  const isWorking = useRef(false)
  const [isBusy, setBusy] = useState(false)

  const submit = (...input: Input) => {
    // The state alone would let a second tap through that comes before the next drawing.
    if (isWorking.current) return
    isWorking.current = true
    setBusy(true)
    void work(...input).finally(() => {
      isWorking.current = false
      setBusy(false)
    })
  }
  return [submit, isBusy] as const
}
