import { OwnPostList } from '@/features/posts/OwnPostList'
import { postKind } from '@/features/posts/postKind'
import { readOwnPost } from '@/features/posts/readOwnPost'
import { getSellerPosts } from '@/features/posts/requests'
import { useList } from '@/toolkit/lists/useList'

/** A seller's posts. Their author can edit and delete them. */
export function PostsTab({ sellerId, isOwn }: { sellerId: string; isOwn: boolean }) {
  const list = useList({
    key: sellerId ? `posts of ${sellerId}` : null,
    kind: postKind,
    load: () => getSellerPosts({ seller_id: sellerId }),
    read: readOwnPost,
    reloadsOnReturn: true,
  })
  return <OwnPostList list={list} emptyText="No Feed added by this seller." isReadOnly={!isOwn} />
}
