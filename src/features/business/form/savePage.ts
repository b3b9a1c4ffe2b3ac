import type { Outcome } from '@/core/api/answer'
import { refreshUser } from '@/core/session/refreshUser'
import type { AppThunk } from '@/core/store/state'
import { addOnce } from '@/features/payments/addOnce'
import { people } from '@/features/people/people'
import { shops } from '@/features/stores/shops'
import { changeBusiness } from './businessDraftSlice'
import { pageFields } from './pageFields'
import { addBusiness, editBusiness } from './requests'

/** Saves the draft, as the user's only page. */
export const savePage = (): AppThunk<Outcome<{ shop_id: string }>> => async (dispatch, getState) => {
  const { ListBussiness: draft, user } = getState()
  const fields = pageFields(draft, user.userData?.email ?? '')
  const edit = async (shop_id: string) => ({ ...(await editBusiness({ ...fields, shop_id })), data: { shop_id } })
  const add = (attempt_id: string) => addBusiness({ ...fields, attempt_id })
  const outcome = await (draft.storeid
    ? edit(draft.storeid)
    : dispatch(addOnce({ draft, change: changeBusiness, add, edit: ({ shop_id }) => edit(shop_id) })))
  if (outcome.ok) {
    dispatch(shops.created())
    dispatch(people.created())
    void dispatch(refreshUser())
  }
  return outcome
}
