import { useRef, useState } from 'react'

/** Runs `work` at most once at a time, however often it is submitted. Returns `[submit, isBusy]`. */
export function useSubmit<Input extends unknown[]>(work: (...input: Input) => Promise<unknown>) {
  const isWorking = useRef(false)
  const [isBusy, setBusy] = useState(false)

  const submit = (...input: Input) => {
    // The state alone would let through a second tap before the next render.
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
