import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { changeCommunity } from '../communityFormSlice'
import type { CommunityDraft } from '../types'

/** The draft and the way to change it, as `useForm` takes them. */
export function useCommunityDraft() {
  const dispatch = useAppDispatch()
  const draft = useAppSelector((state) => state.communityForm)
  return { draft, onChange: (changes: Partial<CommunityDraft>) => void dispatch(changeCommunity(changes)) }
}
