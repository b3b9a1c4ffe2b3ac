import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { whenConnected } from '@/core/api/whenConnected'
import { getCityAndState } from '@/features/accounts/requests'
import type { ZipcodePlace } from '@/features/accounts/types'
import { useRequest } from '@/toolkit/screens/useRequest'
import { verifyZipcodeVicinoraDoorToDoor } from './requests'

interface Options {
  zipcode: string
  /** Null until it has been checked. */
  isServed: boolean | null
  /** For a drop-off: the zip code of the pick-up, which has to be served too. */
  from?: string
  /** The code was edited. Whatever was known of the old one, its address included, has to go. */
  onEdit: (zipcode: string) => void
  onVerdict: (isServed: boolean) => void
  onTown?: (town: ZipcodePlace) => void
}

/** Asks whether the drivers go to the zip code of a draft, as soon as it is complete, and then finds its town. */
export function useServedZip({ zipcode, isServed, from, onEdit, onVerdict, onTown }: Options) {
  const lookUp = useRequest(() => getCityAndState({ zipcode }), isServed ? zipcode : null, { reloadsOnReturn: true })
  const town = lookUp.data
  const newest = useRef(0)
  const [isChecking, setChecking] = useState(false)
  /** How often the question about this code has got no answer. */
  const [losses, setLosses] = useState(0)

  const found = useEffectEvent((place: ZipcodePlace) => onTown?.(place))
  useEffect(() => {
    if (town) found(town)
  }, [town])

  const check = async (code = zipcode) => {
    const turn = ++newest.current
    const pair = from === undefined ? { seller_zipcode: code } : { seller_zipcode: from, buyer_zipcode: code }
    setChecking(true)
    const { ok, data, failure } = await verifyZipcodeVicinoraDoorToDoor(pair)
    if (turn !== newest.current) return
    setChecking(false)
    // No answer says nothing about the code.
    if (failure) return setLosses(losses + 1)
    setLosses(0)
    onVerdict(ok && data?.valid === '1')
    // Without its town, no address is accepted.
    if (code === zipcode && !town) lookUp.retry()
  }

  const edit = (code: string) => {
    if (code === zipcode) return
    newest.current++
    setChecking(false)
    setLosses(0)
    onEdit(code)
    if (code.length === 5) void check(code)
  }

  // Also a kept code has no verdict, if the other end has changed since.
  const checkUnchecked = useEffectEvent(() => isServed === null && zipcode.length === 5 && check())
  useEffect(() => {
    void checkUnchecked()
    // Whoever has left hears of no verdict.
    return () => void (newest.current += 1)
  }, [])
  useEffect(() => {
    if (losses) return whenConnected(() => void checkUnchecked(), losses - 1)
  }, [losses])

  return { town, isChecking, edit, check }
}
