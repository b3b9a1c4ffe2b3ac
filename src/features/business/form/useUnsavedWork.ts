import { useEffect, useEffectEvent } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { changeBusiness, discardBusiness, useBusinessDraft } from './businessDraftSlice'
import type { BusinessDraft } from './types'

/** They follow from the zip code, or from the form itself. */
const notTyped = new Set<keyof BusinessDraft>([
  'cityid',
  'stateid',
  'cityandstate',
  'usersZipcode',
  'isOpen',
  'hasWork',
])

/** Lends the draft to the store page while its form is open, and asks before Back gives it up. */
export function useUnsavedWork(start: BusinessDraft) {
  const dispatch = useAppDispatch()
  const { draft } = useBusinessDraft()

  const fields = Object.keys(start) as (keyof BusinessDraft)[]
  const hasWork = fields.some((name) => !notTyped.has(name) && draft[name] !== start[name])

  const leave = useEffectEvent(() => void dispatch(changeBusiness({ isOpen: false, hasWork })))
  useEffect(() => {
    dispatch(changeBusiness({ isOpen: true }))
    return () => leave()
  }, [dispatch])

  useDiscardGuard(hasWork, {
    text: 'If you leave, all your changes will be lost.',
    answers: ['ok', 'Cancel'],
    onDiscard: () => discardBusiness(dispatch),
  })
}
