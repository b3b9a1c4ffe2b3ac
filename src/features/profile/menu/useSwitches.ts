import { useRef, useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import type { UserRecord } from '@/core/types'
import type { Switches } from '../types'
import { saveSwitches, switchesOf } from './saveSwitches'

/** The notification switches. They move at once, and back if they can't be saved. */
export function useSwitches(user: UserRecord) {
  const dispatch = useAppDispatch()
  const [moved, setMoved] = useState<Partial<Switches>>({})
  const wanted = useRef<Partial<Switches>>(null)
  const shown = { ...switchesOf(user), ...moved }

  const set = (name: keyof Switches, on: boolean) => {
    const isSaving = wanted.current !== null
    const next = { ...wanted.current, [name]: on ? '1' : '0' } as const
    wanted.current = next
    setMoved(next)
    if (isSaving) return
    void dispatch(saveSwitches(() => wanted.current ?? next)).then(() => {
      wanted.current = null
      setMoved({})
    })
  }
  return { isOn: (name: keyof Switches) => shown[name] === '1', set }
}
