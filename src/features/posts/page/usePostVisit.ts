import { useEffect, useEffectEvent } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { useAppDispatch } from '@/core/store/hooks'
import { countPress } from '../countPress'
import type { Post } from '../types'

/** What goes with each visit to a post's page. The page waits for none of it. */
export function usePostVisit({ data: post }: { data: Post | null }) {
  const dispatch = useAppDispatch()
  useEffect(() => void dispatch(fetchSettings()), [dispatch])

  const count = useEffectEvent(() => {
    if (post) void dispatch(countPress(post, 'opening'))
  })
  const loadedId = post?.post_id
  useEffect(() => count(), [loadedId])
}
