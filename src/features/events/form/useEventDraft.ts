import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { changeEvent } from './eventFormSlice'
import type { EventDraft } from './types'

/** The draft and the way to change it, as `useForm` takes them. */
export function useEventDraft() {
  const dispatch = useAppDispatch()
  const draft = useAppSelector((state) => state.eventForm)
  return { draft, onChange: (changes: Partial<EventDraft>) => void dispatch(changeEvent(changes)) }
}
