import type { Outcome } from '@/core/api/answer'
import type { AppThunk } from '@/core/store/state'
import { ownToEdit } from '@/features/content/ownToEdit'
import { communityDetails } from '../communityDetails'
import type { CommunityDetails } from '../types'

export const askForOwn =
  (community_id: string): AppThunk<Outcome<CommunityDetails>> =>
  async (dispatch) =>
    ownToEdit(await dispatch(communityDetails.ask(community_id)), 'community', ({ founderId }) => founderId)
