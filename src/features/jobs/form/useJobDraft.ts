import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { changeJob } from '../jobFormSlice'
import type { JobDraft } from '../types'

/** The draft and the way to change it, as `useForm` takes them. */
export function useJobDraft() {
  const dispatch = useAppDispatch()
  const draft = useAppSelector((state) => state.jobForm)
  return { draft, onChange: (changes: Partial<JobDraft>) => void dispatch(changeJob(changes)) }
}
