import { useEffect, useLayoutEffect, useState } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useRequest } from '@/toolkit/screens/useRequest'
import { radii } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { loadPostForEdit } from '../loadPostForEdit'
import { changePost, emptyPost } from './postFormSlice'
import { PostForm } from './PostForm'

const skeleton = (
  <Column accessible role="progressbar" aria-label="Loading" pad={16} gap={16}>
    <Skeleton height={44} radius={radii.field} />
    <Skeleton height={200} radius={radii.field} />
    <Skeleton width="40%" height={14} />
  </Column>
)

/** Where a post is written, or with an id edited. */
export default function ComposePost({ route }: ScreenProps<'FeedAdd'>) {
  const { story_id, communityId } = route.params ?? {}
  const dispatch = useAppDispatch()
  const user = useLoginGate('above')
  const [isReady, setReady] = useState(!story_id)

  // The settings decide whether this person may format and schedule.
  useEffect(() => void dispatch(fetchSettings()), [dispatch])

  const stored = useRequest(() => loadPostForEdit(story_id ?? ''), (user && story_id) || null)
  const draft = stored.data
  useLayoutEffect(() => {
    if (!draft) return
    dispatch(changePost(draft))
    setReady(true)
  }, [dispatch, draft])

  if (user && isReady) return <PostForm before={draft ?? emptyPost} communityId={communityId} />
  return (
    <Column fill ground="surface">
      <HeaderBar title={story_id ? 'Edit post' : 'Create post'} />
      {user && <RecordPlaceholder request={stored} skeleton={skeleton} />}
    </Column>
  )
}
