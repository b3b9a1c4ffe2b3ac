import type { AppDispatch } from '@/core/store/state'
import { openItem } from '@/features/content/openItem'
import { preloadDetail } from '@/toolkit/screens/useDetail'
import { postDetails } from './postDetails'
import type { Post } from './types'

/** Opens the page of a card's thing. That of a post shows what the card holds until its record has come. */
export const openPost = (post: Post) => (dispatch: AppDispatch) => {
  const { kind, item_id } = post
  if (kind === 'post') {
    dispatch(postDetails.headStart(post))
    void dispatch(preloadDetail(postDetails, item_id))
  }
  // Drawing a screen holds the thread. Begun in this turn, it would keep the request from leaving.
  setTimeout(() => openItem(kind, item_id))
}
