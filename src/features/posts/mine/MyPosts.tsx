import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { OwnItemsPage } from '@/features/sharing/OwnItemsPage'
import type { ScreenProps } from '@/navigation/routes'
import { OwnPostList } from '../OwnPostList'
import { posts } from '../posts'
import { readOwnPost } from '../readOwnPost'
import { tellGoingLive } from '../write/useSharingAfterSave'

const getuserfeedProduct = post(feedcategoriesApi.FEED_FETCH_USER_FEED)

/** The user's own posts in all their states, and what can be done with them. */
export default function MyPosts(_: ScreenProps<'FeedListScreen'>) {
  return (
    <OwnItemsPage
      kind="post"
      form="FeedAdd"
      records={posts}
      load={() => getuserfeedProduct()}
      read={readOwnPost}
      title="My Posts"
      addLabel="New post"
      afterSharing={{ onShared: tellGoingLive, onNothingChosen: tellGoingLive }}
    >
      {(list, { boosting, share }) => (
        <OwnPostList list={list} emptyText="No Feed To Display" boosting={boosting} onShare={share} />
      )}
    </OwnItemsPage>
  )
}
