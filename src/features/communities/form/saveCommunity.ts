import { readOutcome, type Outcome } from '@/core/api/answer'
import type { Grouping } from '@/core/store/drafts'
import type { AppThunk } from '@/core/store/state'
import { checkMembership, feeFields } from '@/features/boost/feeFields'
import type { PaymentMeans } from '@/features/payments/types'
import { communityKind } from '@/features/sharing/communityKind'
import { shareKind } from '@/features/sharing/shareKind'
import { takeLatest } from '@/toolkit/forms/takeLatest'
import { fillCommunity } from '../communityFormSlice'
import { addCommunity, editCommunity } from '../requests'
import type { CommunityCategory, CommunityDraft } from '../types'
import { askForOwn } from './askForOwn'
import { communityForm } from './communityForm'
import { draftOf } from './draftOf'

const grouping: Grouping<keyof CommunityDraft> = {
  together: [['questionnaire_enable', 'questionnaire']],
  lists: { questionnaire: 'question', tagArray: '' },
}

/** Saves the draft in its category, with the `means` for the fee if it owes one. */
export const saveCommunity =
  (category: CommunityCategory, means?: PaymentMeans): AppThunk<Outcome<{ id: string }>> =>
  async (dispatch, getState) => {
    const { otherCommunityDetail: edited } = getState().communityForm
    const load = async (id: string) => readOutcome(await dispatch(askForOwn(id)), draftOf)
    const latest = edited && (await dispatch(takeLatest(() => load(edited.id), fillCommunity, grouping)))
    if (latest?.failure) return { ...latest, data: null }

    const { communityForm: draft, user, window } = getState()
    const { otherCommunityDetail: community } = draft
    const form = {
      ...communityForm(draft, user.userData),
      ...feeFields(category, means, community && !!community.paidDetails?.id),
    }
    const finish = () => {
      dispatch(communityKind.created())
      // All that stands there names it.
      dispatch(shareKind.created())
    }
    const options = { from: window, finish }
    const outcome = await (community
      ? editCommunity({ ...form, community_id: community.id }, options)
      : addCommunity(form, options))
    await dispatch(checkMembership(outcome, category, means))
    return outcome
  }
