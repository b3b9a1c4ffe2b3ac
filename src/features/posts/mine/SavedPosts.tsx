import { StyleSheet } from 'react-native'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { List } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import { plainText } from '@/toolkit/rules/richText'
import { AppImages } from '@/toolkit/theme/images'
import { radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { MediaStill } from '@/toolkit/ui/media/MediaStill'
import { Text } from '@/toolkit/ui/text/Text'
import { openPost } from '../openPost'
import { posts } from '../posts'
import { readPost } from '../readPost'
import type { Post } from '../types'

const savedfeedData = post(feedcategoriesApi.SAVED_FEED_DATA)

/** The posts that the user has saved. Nothing leads here. */
export default function SavedPosts(_: ScreenProps<'SavedFeedScreen'>) {
  const dispatch = useAppDispatch()
  const user = useLoginGate()
  const list = useList({
    key: user && 'saved posts',
    kind: posts,
    load: () => savedfeedData(),
    read: (row) => readPost(row, 'FeedItemType'),
    only: (post) => post.saved,
    reloadsOnReturn: true,
  })
  return (
    <Column fill ground="surface">
      <HeaderBar title="Saved Feed" />
      <List list={list} empty={{ picture: AppImages.noPosts, text: 'No Feed To Display' }}>
        {(post) => <SavedPost post={post} onPress={() => dispatch(openPost(post))} />}
      </List>
    </Column>
  )
}

const SavedPost = ({ post: { media, title }, onPress }: { post: Post; onPress: () => void }) => (
  <Touch onPress={onPress}>
    <Row gap={12} padX={16} padY={8}>
      <MediaStill media={media[0]} mark={32} style={styles.picture} />
      <Text variant="title" lines={3} style={styles.title}>
        {plainText(title)}
      </Text>
    </Row>
  </Touch>
)

const styles = StyleSheet.create({
  picture: { width: 120, height: 80, borderRadius: radii.field },
  title: { flex: 1 },
})
