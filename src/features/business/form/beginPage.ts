import type { Outcome } from '@/core/api/answer'
import type { AppState, AppThunk } from '@/core/store/state'
import { userBusiness } from '@/features/people/requests'
import type { BusinessPageRecord } from '@/features/people/types'
import { closedWeek } from '../rules/week'
import { changeBusiness, emptyBusiness } from './businessDraftSlice'
import { draftOf, written } from './draftOf'
import type { BusinessDraft } from './types'

const hasPage = (page: Partial<BusinessPageRecord> | null): page is BusinessPageRecord => !!page?.shop_id

/** A new page: it lies where its owner is, and tells what their profile tells. */
const newPage = ({ user: { userData, userCurrentLocation } }: AppState): BusinessDraft => ({
  ...emptyBusiness,
  AboutStore: written(userData?.about_store),
  zipcode: userCurrentLocation?.zip ?? '',
  buisnessTime: closedWeek(),
})

/**
 * Loads the user's page into the form. Those who have none find what they typed when they last left the form for
 * elsewhere. Resolves with the draft as it was before any work was put into it.
 */
export const beginPage = (): AppThunk<Outcome<BusinessDraft>> => async (dispatch, getState) => {
  const outcome = await userBusiness()
  if (!outcome.ok) return { ...outcome, data: null }
  if (hasPage(outcome.data)) {
    const draft = draftOf(outcome.data)
    dispatch(changeBusiness(draft))
    return { ...outcome, data: draft }
  }
  const start = newPage(getState())
  const { AboutStore, buisnessTime, zipcode } = start
  // What is left of a page that no longer exists is nobody's unfinished work.
  const left = getState().ListBussiness.storeid ? emptyBusiness : getState().ListBussiness
  const hasChosenPlace = left.Address !== false || left.zipcode !== ''
  dispatch(changeBusiness({ ...left, AboutStore, buisnessTime, ...(!hasChosenPlace && { zipcode }) }))
  return { ...outcome, data: start }
}
