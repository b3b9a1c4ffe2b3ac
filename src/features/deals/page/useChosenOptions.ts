import { useState } from 'react'
import type { DealDetails } from '../types'

/** An option that somebody wants to buy. The quantity is a text, and empty until it is chosen. */
export interface ChosenOption {
  id: string
  qty: string
}

/** The ticked options of a deal, in the order in which they were ticked. One that the deal no longer has is unticked. */
export function useChosenOptions({ options, allowsMultiple }: DealDetails) {
  const [ticked, setTicked] = useState<ChosenOption[]>([])
  const chosen = ticked.filter(({ id }) => options.some((option) => option.id === id))

  const toggle = (id: string) => {
    if (!allowsMultiple) setTicked([{ id, qty: '1' }])
    else if (chosen.some((option) => option.id === id)) setTicked(chosen.filter((option) => option.id !== id))
    else setTicked([...chosen, { id, qty: '' }])
  }
  const setQuantity = (id: string, qty: string) =>
    setTicked(chosen.map((option) => (option.id === id ? { id, qty } : option)))

  return { chosen, toggle, setQuantity }
}
