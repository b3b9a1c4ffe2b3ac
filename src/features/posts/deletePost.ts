import { feedcategoriesApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { underLoader } from '@/core/signals/underLoader'
import type { AppThunk } from '@/core/store/state'
import { dropMedia } from '@/features/content/itemMedia'
import { postKind } from './postKind'

const deletefeedData = post(feedcategoriesApi.FEED_DELETE, { repeats: false })

const warning = 'Are you sure you want to delete this feed ? \nYou will lose all your progress.'

/** Asks whether to delete one of the user's posts, and takes it out of all lists once the server has. */
export const deletePost =
  (story_id: string): AppThunk =>
  async (dispatch) => {
    if (!(await askToConfirm('Delete Feed', warning, ['Yes', 'No']))) return
    const { ok, sent } = await underLoader(deletefeedData({ story_id }))
    if (ok) {
      dispatch(dropMedia('post', story_id))
      dispatch(postKind.removed(story_id))
    }
    // Only the answer may have got lost, or it was deleted on another device.
    else if (sent) dispatch(postKind.created())
  }
