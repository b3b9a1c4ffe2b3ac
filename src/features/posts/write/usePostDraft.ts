import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { changePost } from './postFormSlice'
import type { PostDraft } from './types'

/** The whole draft and the way to change it, as `useForm` takes them. */
export function usePostDraft() {
  const dispatch = useAppDispatch()
  const draft = useAppSelector((state) => state.feedcategoryList)
  return { draft, onChange: (changes: Partial<PostDraft>) => void dispatch(changePost(changes)) }
}
