import { useState } from 'react'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { useBoost } from '@/features/boost/useBoost'
import { useStartCreating } from '@/features/header/useStartCreating'
import { useShareStep } from '@/features/sharing/useShareStep'
import type { ScreenProps } from '@/navigation/routes'
import { useBack } from '@/toolkit/back/useBack'
import { List } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import { AppImages } from '@/toolkit/theme/images'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ActionSheet } from '@/toolkit/ui/overlays/ActionSheet'
import { deletePost } from '../deletePost'
import { posts } from '../posts'
import { startPost } from '../startPost'
import { tellGoingLive } from '../write/useSharingAfterSave'
import { OwnPostCard } from './OwnPostCard'
import { OwnPostsSkeleton } from './OwnPostsSkeleton'
import { readOwnPost } from './readOwnPost'

const getuserfeedProduct = post(feedcategoriesApi.FEED_FETCH_USER_FEED)

/** The user's own posts in all their states, and what can be done with them. */
export default function MyPosts({ navigation }: ScreenProps<'FeedListScreen'>) {
  const dispatch = useAppDispatch()
  const user = useLoginGate()
  const startCreating = useStartCreating()
  const boosting = useBoost('post')
  const share = useShareStep({ onShared: tellGoingLive, onNothingChosen: tellGoingLive })
  const [chosenId, setChosenId] = useState('')
  const [isMenuOpen, setMenuOpen] = useState(false)

  const list = useList({
    key: user && 'my posts',
    kind: posts,
    load: () => getuserfeedProduct(),
    read: readOwnPost,
    // For the reviewer's word and the views.
    reloadsOnReturn: true,
  })
  const reload = () => {
    list.reload()
    boosting.reload()
  }

  useBack(() => navigation.navigate('FeedPage'))

  return (
    <Column fill ground="page">
      <HeaderBar
        title="My Posts"
        right={
          <IconButton
            icon="plus"
            size={24}
            label="New post"
            onPress={() => startCreating(() => dispatch(startPost(navigation)))}
          />
        }
      />
      <List
        list={{ ...list, reload }}
        layout="cards"
        skeleton={<OwnPostsSkeleton />}
        empty={{ picture: AppImages.noPosts, text: 'No Feed To Display' }}
      >
        {(post) => (
          <OwnPostCard
            post={post}
            boosting={boosting}
            onMenu={() => {
              setChosenId(post.post_id)
              setMenuOpen(true)
            }}
          />
        )}
      </List>
      <ActionSheet
        visible={isMenuOpen}
        onClose={() => setMenuOpen(false)}
        actions={[
          {
            label: 'Edit',
            icon: 'pencil',
            onPress: () => startCreating(() => navigation.navigate('FeedAdd', { story_id: chosenId })),
          },
          { label: 'Share Community', icon: 'share', onPress: () => share.open({ kind: 'post', id: chosenId }) },
          { label: 'Delete', icon: 'trash', destructive: true, onPress: () => dispatch(deletePost(chosenId)) },
        ]}
      />
      {share.sheet}
      {boosting.dialogs}
    </Column>
  )
}
