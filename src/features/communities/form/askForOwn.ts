import type { Outcome } from '@/core/api/answer'
import type { AppThunk } from '@/core/store/state'
import { communityDetails } from '../communityDetails'
import type { CommunityDetails } from '../types'

/** A community to edit. Somebody else's is answered like a refusal. */
export const askForOwn =
  (community_id: string): AppThunk<Outcome<CommunityDetails>> =>
  async (dispatch, getState) => {
    const outcome = await dispatch(communityDetails.ask(community_id))
    const isOwn = outcome.data?.create_by === getState().user.userData?.user_id
    if (isOwn) return outcome
    return { ...outcome, ok: false, data: null, message: outcome.message || 'This community can’t be edited.' }
  }
