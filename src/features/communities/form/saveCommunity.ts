import { refreshUser } from '@/core/session/refreshUser'
import type { AppThunk } from '@/core/store/state'
import { namesPayment } from '@/features/jobs/rules/categoryFee'
import { addOnce } from '@/features/payments/addOnce'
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
    const edit = ({ id }: { id: string }) => editCommunity({ ...formFor(newAttemptId()), community_id: id })
    const add = (attempt_id: string) => addCommunity({ ...formFor(attempt_id), attempt_id })
    const outcome = await (edited ? edit(edited) : dispatch(addOnce({ draft, change: changeCommunity, add, edit })))

    // A member may have been refused because the membership is over. The next try then asks for the fee.
    const isRefused = !outcome.ok && !outcome.failure
    if (isRefused && !means && paid_listing === '1') await dispatch(refreshUser())
    if (outcome.ok) dispatch(communities.created())
    return { ok: outcome.ok, id: outcome.data?.id }
  }
