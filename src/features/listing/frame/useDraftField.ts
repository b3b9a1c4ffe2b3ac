import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { changeDraft } from '../addProductSlice'
import type { ListingDraft } from '../types'

/** One field of the draft, for the control that shows it. Only that control is drawn again when it changes. */
export function useDraftField<Name extends keyof ListingDraft>(name: Name) {
  const dispatch = useAppDispatch()
  const value = useAppSelector((state) => state.addProduct[name])
  return { value, onChange: (changed: ListingDraft[Name]) => void dispatch(changeDraft({ [name]: changed })) }
}
