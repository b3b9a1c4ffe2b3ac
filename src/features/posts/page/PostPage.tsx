import { useRef, useState } from 'react'
import type { TextInputInstance } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { CommentThread } from '@/features/content/CommentThread'
import { FollowButton } from '@/features/people/FollowButton'
import type { ScreenProps } from '@/navigation/routes'
import { PullToReload } from '@/toolkit/lists/PullToReload'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useDetail } from '@/toolkit/screens/useDetail'
import { useReopened } from '@/toolkit/screens/useReopened'
import { edge } from '@/toolkit/theme/tokens'
import { callKeyboard } from '@/toolkit/ui/keyboard/callKeyboard'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Gallery } from '@/toolkit/ui/media/Gallery'
import { AuthorHeader } from '../card/CardHeader'
import { PostActions } from '../card/PostActions'
import { PostCounts } from '../card/PostCounts'
import { postDetails } from '../postDetails'
import { postKind } from '../postKind'
import type { Post, PostDetails } from '../types'
import { usePostActions } from '../usePostActions'
import { PageButtons } from './PageButtons'
import { PageText } from './PageText'
import { postComments } from './postComments'
import { PostLoading } from './PostLoading'
import { usePostVisit } from './usePostVisit'

/** One post in full, with its comments. */
export default function PostPage({ route }: ScreenProps<'FeedDetailScreen'>) {
  const user = useLoginGate('above')
  return (
    <Column fill ground="surface">
      <HeaderBar title="Post" />
      {user && <LoadedPost params={route.params} />}
    </Column>
  )
}

function LoadedPost({ params }: { params: { feed_id: string } }) {
  // Others like and answer a post while somebody looks at what it is about.
  const detail = useDetail(postDetails, params.feed_id, { reloadsOnReturn: true })
  const [reloads, setReloads] = useState(0)
  usePostVisit(detail)

  const reload = () => {
    detail.reload()
    setReloads(reloads + 1)
  }
  useReopened(params, reload)

  // What the list has shown of it fills the page at once. Only whether its author is followed has to be awaited.
  const post = detail.data ?? (detail.refusal === null ? detail.preview : null)
  if (!post) return <LoadedPage request={detail} skeleton={<PostLoading />} />

  return (
    <KeyboardPage pad={0} gap={0} refreshControl={<PullToReload busy={detail.isReloading} onPull={reload} />}>
      <WholePost post={post} isFollowed={detail.data?.isFollowed} reloads={reloads} />
    </KeyboardPage>
  )
}

interface Props extends Partial<Pick<PostDetails, 'isFollowed'>> {
  post: Post
  reloads: number
}

function WholePost({ post, isFollowed, reloads }: Props) {
  const dispatch = useAppDispatch()
  const actions = usePostActions(post, 'page')
  const commentBox = useRef<TextInputInstance>(null)
  const { bottom } = useSafeAreaInsets()

  return (
    <>
      <Column padX={edge} style={{ paddingTop: 12 }}>
        <Column gap={12}>
          <AuthorHeader post={post} onAuthor={actions.openAuthor} star={actions.star}>
            <FollowButton person={{ ...post.author, isFollowed }} />
          </AuthorHeader>
          <PageText post={post} />
          {post.media.length > 0 && <Gallery media={post.media} height={300} radius="card" />}
        </Column>
        <PostCounts post={post} />
        <PostActions post={post} actions={actions} onComments={() => callKeyboard(commentBox.current)} />
        <PageButtons post={post} onButton={actions.pressButton} />
      </Column>
      <Divider />
      <Column style={{ paddingTop: 16, paddingBottom: Math.max(bottom, 16) }}>
        <CommentThread
          source={postComments(post.post_id, reloads)}
          box="above"
          asksBeforeDeleting
          boxRef={commentBox}
          onCount={(comments) => dispatch(postKind.changed(post.post_id, { comments }))}
        />
      </Column>
    </>
  )
}
