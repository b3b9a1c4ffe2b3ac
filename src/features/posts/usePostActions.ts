import { useAppDispatch } from '@/core/store/hooks'
import { useMark } from '@/core/store/useMark'
import { useOpenStore } from '@/features/people/useOpenStore'
import { shareLink } from '@/toolkit/outside/openLinks'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import { useSaveButton } from '@/toolkit/screens/useSaveButton'
import { cardName } from './card/cardName'
import { countPress } from './countPress'
import { openPost } from './openPost'
import { postKind } from './postKind'
import { pressPostButton } from './pressPostButton'
import { likePost } from './requests'
import type { Post } from './types'
import { useStar } from './useStar'

/** Guests go on to the feed from there. */
const login = { goto: 'FeedPage' } as const

/** All that can be done with a card, in a list or on the post's page. A guest gets the login. */
export function usePostActions(post: Post, place: 'list' | 'page' = 'list', shareTitle?: string) {
  const { post_id, story_id, kind, liked, shares, share_link, author } = post
  const dispatch = useAppDispatch()
  const openStore = useOpenStore()
  const requireLogin = useRequireLogin(login)
  const { isSaved, setSaved } = useStar(post)
  const star = useSaveButton(isSaved, setSaved, { login, about: place === 'list' ? cardName(post) : undefined })
  const setLiked = useMark(postKind, post_id, 'liked', (on) => likePost({ story_id, story_like: on ? '1' : '0' }))

  async function countShare() {
    const isCounted = await dispatch(countPress(post, 'share'))
    if (isCounted && shares !== undefined) dispatch(postKind.changed(post_id, { shares: shares + 1 }))
  }

  return {
    star,
    like: () =>
      requireLogin(() => {
        void dispatch(countPress(post, 'like'))
        setLiked(!liked)
      }),
    share() {
      void countShare()
      void shareLink(share_link, shareTitle)
    },
    open: () => (kind === 'profile' ? openStore(author.user_id) : requireLogin(() => dispatch(openPost(post)))),
    openAuthor: () => openStore(author.user_id),
    pressButton: () => requireLogin(() => void dispatch(pressPostButton(post, place))),
  }
}
