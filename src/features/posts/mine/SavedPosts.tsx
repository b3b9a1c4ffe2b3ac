import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { SavedPostList } from '../SavedPostList'
import { useSavedPosts } from '../useSavedPosts'

/** The posts that the user has saved. Nothing leads here. */
export default function SavedPosts(_: ScreenProps<'SavedFeedScreen'>) {
  useLoginGate()
  const list = useSavedPosts({ reloadsOnReturn: true })
  return (
    <Column fill ground="surface">
      <HeaderBar title="Saved Feed" />
      <SavedPostList list={list} />
    </Column>
  )
}
