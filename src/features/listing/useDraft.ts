import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { changeDraft } from './addProductSlice'
import type { ListingDraft } from './types'

/** The whole draft and the way to change it, as `useForm` takes them: `useForm({ ...useDraft(), rules, send })`. */
export function useDraft() {
  const dispatch = useAppDispatch()
  const draft = useAppSelector((state) => state.addProduct)
  return { draft, onChange: (changes: Partial<ListingDraft>) => void dispatch(changeDraft(changes)) }
}
