import { OwnItemsPage } from '@/features/sharing/OwnItemsPage'
import type { ScreenProps } from '@/navigation/routes'
import { OwnPostList } from '../OwnPostList'
import { postKind } from '../postKind'
import { readOwnPost } from '../readOwnPost'
import { getOwnPosts } from '../requests'
import { tellPostGoingLive } from '../write/useSharingAfterSave'

/** The user's own posts in all their states, and what can be done with them. */
export default function MyPosts(_: ScreenProps<'FeedListScreen'>) {
  return (
    <OwnItemsPage
      kind="post"
      form="FeedAdd"
      records={postKind}
      load={() => getOwnPosts()}
      read={readOwnPost}
      title="My Posts"
      addLabel="New post"
      afterSharing={{ onShared: tellPostGoingLive, onNothingChosen: tellPostGoingLive }}
    >
      {(list, { boosting, share }) => (
        <OwnPostList list={list} emptyText="No Feed To Display" boosting={boosting} onShare={share} />
      )}
    </OwnItemsPage>
  )
}
