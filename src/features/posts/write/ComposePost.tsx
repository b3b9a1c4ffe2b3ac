import { useEffect, useState } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { useOwnDraft } from '@/toolkit/forms/useOwnDraft'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useRequest } from '@/toolkit/screens/useRequest'
import { radii } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { loadPostForEdit } from '../loadPostForEdit'
import { changePost, emptyPost } from './postFormSlice'
import { PostForm } from './PostForm'
import type { PostDraft } from './types'

const skeleton = (
  <Column accessible role="progressbar" aria-label="Loading" pad={16} gap={16}>
    <Skeleton height={44} radius={radii.field} />
    <Skeleton height={200} radius={radii.field} />
    <Skeleton width="40%" height={14} />
  </Column>
)

/** Where a post is written, or with an id edited. */
export default function ComposePost({ route }: ScreenProps<'FeedAdd'>) {
  const { story_id = '', communityId } = route.params ?? {}
  const dispatch = useAppDispatch()
  const user = useLoginGate('above')

  // The settings decide whether this person may format and schedule.
  useEffect(() => void dispatch(fetchSettings()), [dispatch])

  const stored = useRequest(() => loadPostForEdit(story_id), (user && story_id) || null)
  const before = story_id ? stored.data : emptyPost
  // What an earlier edit of the same post has left in the draft doesn't count.
  const [hasBegun, setBegun] = useState(!story_id)
  const isOwnDraft = useAppSelector(({ feedcategoryList }) => feedcategoryList.storyid === story_id)
  const isReady = hasBegun && isOwnDraft

  const begin = (draft: PostDraft) => {
    dispatch(changePost(draft))
    setBegun(true)
  }
  useOwnDraft(isReady, before && (() => begin(before)))

  if (user && before && isReady) return <PostForm before={before} communityId={communityId} />
  return (
    <Column fill ground="surface">
      <HeaderBar title={story_id ? 'Edit post' : 'Create post'} />
      {user && <RecordPlaceholder request={stored} skeleton={skeleton} />}
    </Column>
  )
}
