import { refreshUser } from '@/core/session/refreshUser'
import type { AppThunk } from '@/core/store/state'
import { namesPayment } from '@/features/jobs/rules/categoryFee'
import { newAttemptId } from '@/features/payments/newAttemptId'
import { paymentFields } from '@/features/payments/paymentFields'
import type { PaymentMeans } from '@/features/payments/types'
import { communities } from '@/features/sharing/communities'
import { changeCommunity } from '../communityFormSlice'
import { addCommunity, editCommunity } from '../requests'
import type { CommunityCategory } from '../types'
import { communityForm } from './communityForm'

/** Saves the draft in its category, with the `means` for the fee if it owes one. Gives the community's id. */
export const saveCommunity =
  (category: CommunityCategory, means?: PaymentMeans): AppThunk<{ ok: boolean; id?: string }> =>
  async (dispatch, getState) => {
    const { communityForm: draft, user } = getState()
    const edited = draft.otherCommunityDetail
    const { paid_listing, listing_price } = category
    const hasPayment = namesPayment(category, { isEdit: !!edited, hasPaid: !!edited?.paidDetails })
    const formFor = (attempt_id: string) => ({
      ...communityForm(draft, user.userData),
      ...(hasPayment && {
        paid_category: paid_listing,
        ...paymentFields(means ?? { kind: 'saved' }, listing_price, user.userData, attempt_id),
      }),
    })
    // An edit can be repeated: it says all that the community is to be, and the server charges for each only once.
    const edit = (community_id: string) => editCommunity({ ...formFor(newAttemptId()), community_id })
    const add = async () => {
      // All tries to found one community are one attempt, so that a lost answer makes no second one.
      const attempt_id = draft.attempt_id || newAttemptId()
      dispatch(changeCommunity({ attempt_id }))
      const outcome = await addCommunity({ ...formFor(attempt_id), attempt_id })
      if (outcome.failure && outcome.sent) dispatch(changeCommunity({ mayExist: true }))
      // The server may only have repeated what it said to the lost try, and know nothing of what was changed since.
      return outcome.ok && outcome.data && draft.mayExist ? edit(outcome.data.id) : outcome
    }
    const outcome = await (edited ? edit(edited.id) : add())

    // A member may have been refused because the membership is over. The next try then asks for the fee.
    const isRefused = !outcome.ok && !outcome.failure
    if (isRefused && !means && paid_listing === '1') await dispatch(refreshUser())
    if (outcome.ok) dispatch(communities.created())
    return { ok: outcome.ok, id: outcome.data?.id }
  }
