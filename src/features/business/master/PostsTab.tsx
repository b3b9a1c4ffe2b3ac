import { useNavigation } from '@react-navigation/native'
import { useAppDispatch } from '@/core/store/hooks'
import { useStartCreating } from '@/features/header/useStartCreating'
import { deletePost } from '@/features/posts/deletePost'
import { PostCard } from '@/features/posts/PostCard'
import { PostCardSkeleton } from '@/features/posts/PostCardSkeleton'
import { posts } from '@/features/posts/posts'
import { readPost } from '@/features/posts/readPost'
import { getSellerPosts } from '@/features/posts/requests'
import { plainText } from '@/toolkit/rules/richText'
import { List } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import { AppImages } from '@/toolkit/theme/images'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'

/** A seller's posts. Their author can edit and delete them. */
export function PostsTab({ sellerId, isOwn }: { sellerId: string; isOwn: boolean }) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const startCreating = useStartCreating()
  const list = useList({
    key: sellerId ? `posts of ${sellerId}` : null,
    kind: posts,
    load: () => getSellerPosts({ seller_id: sellerId }),
    read: (row) => readPost(row, 'FeedItemType'),
    reloadsOnReturn: true,
  })
  const edit = (story_id: string) => startCreating(() => navigation.navigate('FeedAdd', { story_id }))
  return (
    <List
      list={list}
      layout="cards"
      empty={{ picture: AppImages.noPosts, text: 'No Feed added by this seller.' }}
      skeleton={<PostCardSkeleton />}
    >
      {(post) => (
        <Column gap={8}>
          <PostCard post={post} variant="store" />
          {isOwn && (
            <Row gap={8} justify="end">
              <AppButton
                kind="smallOutline"
                label="Edit"
                about={plainText(post.title)}
                onPress={() => edit(post.post_id)}
              />
              <AppButton
                kind="smallOutline"
                label="Delete"
                about={plainText(post.title)}
                onPress={() => dispatch(deletePost(post.post_id))}
              />
            </Row>
          )}
        </Column>
      )}
    </List>
  )
}
