import { useEffect } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { useEdited } from '@/toolkit/forms/useEdited'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { radii } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { loadPostForEdit } from '../loadPostForEdit'
import { postKind } from '../postKind'
import { fillPost } from './postFormSlice'
import { PostForm } from './PostForm'

const skeleton = (
  <Column role="progressbar" aria-label="Loading" pad={16} gap={16}>
    <Skeleton height={44} radius={radii.field} />
    <Skeleton height={200} radius={radii.field} />
    <Skeleton width="40%" height={14} />
  </Column>
)

/** Where a post is written, or with an id edited. */
export default function ComposePost({ route }: ScreenProps<'FeedAdd'>) {
  const { story_id, startsInField } = route.params ?? {}
  const dispatch = useAppDispatch()
  const user = useLoginGate('above')

  // The settings decide whether this person may format and schedule.
  useEffect(() => void dispatch(fetchSettings()), [dispatch])

  const edited = useEdited((user && story_id) || null, (id) => dispatch(loadPostForEdit(id)), fillPost)

  if (user && (!story_id || edited.data)) return <PostForm startsInField={startsInField} />
  return (
    <Column fill ground="surface">
      <HeaderBar title={story_id ? 'Edit post' : 'Create post'} />
      {user && <RecordPlaceholder request={edited} skeleton={skeleton} picture={postKind.picture} />}
    </Column>
  )
}
