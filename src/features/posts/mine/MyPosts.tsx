import { useState } from 'react'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { useAppDispatch } from '@/core/store/hooks'
import { useStartCreating } from '@/features/header/useStartCreating'
import { OwnItemsPage } from '@/features/sharing/OwnItemsPage'
import type { ScreenProps } from '@/navigation/routes'
import { List } from '@/toolkit/lists/List'
import { AppImages } from '@/toolkit/theme/images'
import { ActionSheet } from '@/toolkit/ui/overlays/ActionSheet'
import { deletePost } from '../deletePost'
import { posts } from '../posts'
import { tellGoingLive } from '../write/useSharingAfterSave'
import { OwnPostCard } from './OwnPostCard'
import { OwnPostsSkeleton } from './OwnPostsSkeleton'
import { readOwnPost } from './readOwnPost'

const getuserfeedProduct = post(feedcategoriesApi.FEED_FETCH_USER_FEED)

/** The user's own posts in all their states, and what can be done with them. */
export default function MyPosts({ navigation }: ScreenProps<'FeedListScreen'>) {
  const dispatch = useAppDispatch()
  const startCreating = useStartCreating()
  const [chosenId, setChosenId] = useState('')
  const [isMenuOpen, setMenuOpen] = useState(false)

  return (
    <OwnItemsPage
      kind="post"
      records={posts}
      load={() => getuserfeedProduct()}
      read={readOwnPost}
      title="My Posts"
      addLabel="New post"
      afterSharing={{ onShared: tellGoingLive, onNothingChosen: tellGoingLive }}
    >
      {(list, { boosting, share }) => (
        <>
          <List
            list={list}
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
              { label: 'Share Community', icon: 'share', onPress: () => share(chosenId) },
              { label: 'Delete', icon: 'trash', destructive: true, onPress: () => dispatch(deletePost(chosenId)) },
            ]}
          />
        </>
      )}
    </OwnItemsPage>
  )
}
