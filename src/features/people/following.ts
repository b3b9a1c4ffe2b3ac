import { changeUser } from '@/core/session/userSlice'
import type { AppThunk } from '@/core/store/state'
import { personKind } from './personKind'
import { addFollow, getFollowCounts, unFollow } from './requests'

/** How often the user has begun to follow or unfollow somebody, and how many of those requests are under way. */
const changes = { begun: 0, open: 0 }

/** Moves the number of people whom the user follows, in their own record and on their profile. */
const moveFollowing =
  (step: number): AppThunk =>
  async (dispatch, getState) => {
    const user = getState().user.userData
    if (!user) return
    const following = Math.max(0, Number(user.following ?? 0) + step)
    dispatch(changeUser({ following: String(following) }))
    dispatch(personKind.changed(user.user_id, { following }))
  }

/** Tells the server. The user's own count changes at once, and changes back if that fails. */
export const sendFollow =
  (userId: string, on: boolean): AppThunk<{ ok: boolean }> =>
  async (dispatch) => {
    const step = on ? 1 : -1
    changes.begun += 1
    changes.open += 1
    void dispatch(moveFollowing(step))
    const outcome = await (on ? addFollow({ follow_user_id: userId }) : unFollow({ unfollow_user_id: userId }))
    changes.open -= 1
    // After another login, the count is the server's.
    if (!outcome.ok && outcome.failure !== 'overtaken') void dispatch(moveFollowing(-step))
    return outcome
  }

/** Brings the counts in the user's own record up to date: others may have followed them since the login. */
export const refreshFollowCounts = (): AppThunk => async (dispatch, getState) => {
  // An answer that crosses a change may or may not include it.
  if (!getState().user.userData || changes.open > 0) return
  const { begun } = changes
  const { ok, data } = await getFollowCounts()
  if (ok && data && changes.begun === begun) dispatch(changeUser(data))
}
