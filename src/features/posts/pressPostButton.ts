import type { AppThunk } from '@/core/store/state'
import { openItem } from '@/features/content/openItem'
import { RootNavigation } from '@/navigation/RootNavigation'
import { openWebLink } from '@/toolkit/outside/openLinks'
import { countPress } from './countPress'
import { openPost } from './openPost'
import type { Post } from './types'

function openTagged({ kind, id }: NonNullable<Post['tag']>) {
  // The post may stand on the page of that same store, from where `openItem` would lead nowhere.
  if (kind === 'profile') RootNavigation.push('SellerProductsList', { sellerId: id })
  else openItem(kind, id)
}

/**
 * What a post's own button does: it opens its web address and what it is tagged with. In a list, a post without a tag is
 * opened itself; on its page, nothing follows a web address.
 */
export const pressPostButton =
  (post: Post, place: 'list' | 'page'): AppThunk =>
  async (dispatch) => {
    if (post.kind === 'post') void dispatch(countPress(post, 'button'))
    if (post.link) void openWebLink(post.link)
    if (post.link && place === 'page') return
    if (post.tag) openTagged(post.tag)
    else if (place === 'list') dispatch(openPost(post))
  }
