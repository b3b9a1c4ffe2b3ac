import { StyleSheet } from 'react-native'
import { useAppDispatch } from '@/core/store/hooks'
import { List, type ListContent } from '@/toolkit/lists/List'
import { plainText } from '@/toolkit/rules/richText'
import { AppImages } from '@/toolkit/theme/images'
import { edge, radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { MediaStill } from '@/toolkit/ui/media/MediaStill'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { Text } from '@/toolkit/ui/text/Text'
import { openPost } from './openPost'
import type { Post } from './types'

/** The posts of `useSavedPosts`, each with its picture and title. */
export function SavedPostList({ list }: { list: ListContent<Post> }) {
  const dispatch = useAppDispatch()
  return (
    <List
      list={list}
      empty={{ picture: AppImages.noPosts, text: 'No Feed To Display' }}
      skeleton={<SkeletonRows pictureSize={picture.height} pictureWidth={picture.width} top={8} />}
    >
      {(post) => <SavedPost post={post} onPress={() => dispatch(openPost(post))} />}
    </List>
  )
}

function SavedPost({ post: { media, title }, onPress }: { post: Post; onPress: () => void }) {
  const name = plainText(title) || '-'
  return (
    <Touch onPress={onPress}>
      <Row gap={12} padX={edge} padY={8}>
        {media[0] ? (
          <MediaStill media={media[0]} mark={32} style={styles.picture} />
        ) : (
          <AppImage source={AppImages.user} style={styles.picture} />
        )}
        <Column fill>
          <Text variant="title" lines={3}>
            {name}
          </Text>
        </Column>
      </Row>
    </Touch>
  )
}

const picture = { width: 120, height: 80 }

const styles = StyleSheet.create({
  picture: { ...picture, borderRadius: radii.field },
})
