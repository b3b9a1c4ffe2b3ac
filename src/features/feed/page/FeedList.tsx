import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useImperativeHandle, useRef, type Ref } from 'react'
import { shoppingZip } from '@/core/session/shoppingPlace'
import { useAppSelector, useUser } from '@/core/store/hooks'
import { useFirstConversations } from '@/features/chat/useFirstConversations'
import { PostCard } from '@/features/posts/PostCard'
import { PostCardSkeleton } from '@/features/posts/PostCardSkeleton'
import type { Post } from '@/features/posts/types'
import { List, type ListProps, type ListRef } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import { useIsShown } from '@/toolkit/screens/useIsShown'
import { AppImages } from '@/toolkit/theme/images'
import { feedQuery, type FeedTab } from './feedQuery'

export interface FeedListHandle {
  scrollToTop: () => void
  /** Loads again, and shows what has come from its top. */
  renew: () => void
}

interface Props extends Pick<ListProps<Post>, 'topInset' | 'onScroll'> {
  tab: FeedTab
  ref: Ref<FeedListHandle>
}

/** Posts, with what else is posted between them. */
export function FeedList({ tab, topInset, onScroll, ref }: Props) {
  const zipcode = useAppSelector(shoppingZip)
  const followsNobody = Number(useUser()?.following) === 0
  const isShown = useIsShown()
  const cards = useRef<ListRef>(null)
  const list = useList(feedQuery(tab, zipcode))
  useFirstConversations(list.state !== 'loading')

  // Rows are kept. Without any, each return to the screen asks again: by now the user may follow somebody.
  const isFocused = useIsFocused()
  const catchUp = useEffectEvent(() => {
    if (isShown && !list.rows.length && (list.state === 'done' || list.refusal !== null)) list.retry()
  })
  useEffect(() => {
    if (isFocused) catchUp()
  }, [isFocused])

  useImperativeHandle(ref, () => {
    const scrollToTop = () => cards.current?.scrollToTop()
    return {
      scrollToTop,
      renew() {
        scrollToTop()
        list.reload()
      },
    }
  })

  return (
    <List
      key={zipcode} // The feed of another place starts at the top.
      ref={cards}
      layout="cards"
      list={list}
      empty={{
        picture: AppImages.noPosts,
        text:
          tab === 'following' && followsNobody
            ? "You're not following anyone yet! Start following users or pages to see updates here."
            : 'No Feed To Display',
      }}
      firstRows={2}
      skeleton={<PostCardSkeleton />}
      topInset={topInset}
      onScroll={(event) => isShown && onScroll?.(event)}
    >
      {drawCard}
    </List>
  )
}

const drawCard = (post: Post) => <PostCard post={post} />
