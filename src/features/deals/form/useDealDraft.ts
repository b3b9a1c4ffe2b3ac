import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { changeDeal } from './dealFormSlice'
import type { DealDraft } from './types'

/** The draft and the way to change it, as `useForm` takes them. */
export function useDealDraft() {
  const dispatch = useAppDispatch()
  const draft = useAppSelector((state) => state.dealForm)
  return { draft, onChange: (changes: Partial<DealDraft>) => void dispatch(changeDeal(changes)) }
}
