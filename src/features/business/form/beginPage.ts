import type { Outcome } from '@/core/api/answer'
import type { AppState, AppThunk } from '@/core/store/state'
import { userBusiness } from '@/features/people/requests'
import type { BusinessPageRecord } from '@/features/people/types'
import { givenText } from '@/toolkit/rules/presence'
import { closedWeek } from '../rules/week'
import { changeBusiness, emptyBusiness } from './businessDraftSlice'
import { draftOf } from './draftOf'
import type { BusinessDraft } from './types'

const hasPage = (page: Partial<BusinessPageRecord> | null): page is BusinessPageRecord => !!page?.shop_id

/** A new page: it lies where its owner is, and tells what their profile tells. */
function newPage({ user: { userData, userCurrentLocation } }: AppState): BusinessDraft {
  const zipcode = userCurrentLocation?.zip ?? ''
  const AboutStore = givenText(userData?.about_store)
  return { ...emptyBusiness, AboutStore, zipcode, usersZipcode: zipcode, buisnessTime: closedWeek() }
}

/** Of several openings only the newest fills the form: a late answer would overwrite what was typed since. */
let openings = 0

/**
 * Loads the user's page into the form. Whoever left the form for elsewhere finds what they had typed. Resolves with the
 * draft as it was before any work was put into it.
 */
export const beginPage = (): AppThunk<Outcome<BusinessDraft>> => async (dispatch, getState) => {
  openings += 1
  const opening = openings
  const outcome = await userBusiness()
  if (!outcome.ok || opening !== openings) return { ...outcome, data: null }
  if (hasPage(outcome.data)) {
    const start = draftOf(outcome.data)
    const left = getState().ListBussiness
    const isUnfinished = left.hasWork && left.storeid === start.storeid
    dispatch(changeBusiness(isUnfinished ? { businessStatus: start.businessStatus } : start))
    return { ...outcome, data: start }
  }
  const start = newPage(getState())
  const { AboutStore, buisnessTime, zipcode, usersZipcode, cityid, stateid, cityandstate } = start
  // What is left of a page that no longer exists is nobody's unfinished work.
  const left = getState().ListBussiness.storeid ? emptyBusiness : getState().ListBussiness
  const hasChosenPlace = left.Address !== false || left.zipcode !== left.usersZipcode
  const place = !hasChosenPlace && { zipcode, usersZipcode, cityid, stateid, cityandstate }
  dispatch(changeBusiness({ ...left, AboutStore, buisnessTime, ...place }))
  return { ...outcome, data: start }
}
