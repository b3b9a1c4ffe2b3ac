import { shoppingZip } from '@/core/session/shoppingPlace'
import type { AppThunk } from '@/core/store/state'
import { getDeviceId } from '@/platform/device'
import { feedViewCountAdd } from './requests'
import type { FeedView, Post } from './types'

const codes = { like: '1', share: '2', button: '3', opening: '3' } as const

function tagCode({ tag, link }: Post): FeedView['feed_type'] {
  if (tag?.kind === 'product') return '1'
  if (tag?.kind === 'profile') return '2'
  return link ? '3' : ''
}

/** Counts what a logged-in person does with a card. Nobody waits for it. Resolves with whether it was counted. */
export const countPress =
  (post: Post, press: keyof typeof codes): AppThunk<boolean> =>
  async (_, getState) => {
    if (!getState().user.userData) return false
    const { ok } = await feedViewCountAdd({
      story_id: post.story_id,
      device_id: await getDeviceId(),
      zipcode: shoppingZip(getState()),
      feed_type: tagCode(post),
      category_type: post.post_type_id,
      button: press === 'opening' ? '' : '1',
      button_type: codes[press],
      button_name: post.button,
    })
    return ok
  }
