import type { AppDispatch } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { discardFeed } from './write/postFormSlice'

/**
 * The one way to begin a new post: nothing stays of an earlier one, or of an edit that was left. Begun in a community, it
 * starts out shared there.
 */
export const startPost =
  (navigation: Opener, params?: { communityId?: string; title?: string }) => (dispatch: AppDispatch) => {
    discardFeed(dispatch)
    navigation.navigate('FeedAdd', params)
  }
