import type { AppDispatch } from '@/core/store/state'
import { openItem } from '@/features/content/openItem'
import { openPreloaded } from '@/toolkit/screens/openPreloaded'
import { preloadDetail } from '@/toolkit/screens/useDetail'
import { postDetails } from './postDetails'
import type { Post } from './types'

/** Opens the page of a card's thing. That of a post shows what the card holds until its record has come. */
export const openPost = (post: Post) => (dispatch: AppDispatch) => {
  const { kind, item_id } = post
  if (kind !== 'post') return openItem(kind, item_id)
  // A saved post has only a title and media: whoever pressed its empty author would land nowhere.
  if (post.author.user_id) dispatch(postDetails.headStart(post))
  dispatch(openPreloaded(preloadDetail(postDetails, item_id), () => openItem(kind, item_id)))
}
