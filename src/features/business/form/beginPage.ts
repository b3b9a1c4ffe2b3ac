import { foundNothing, type Outcome } from '@/core/api/answer'
import { shoppingZip } from '@/core/session/shoppingPlace'
import type { AppState, AppThunk } from '@/core/store/state'
import { userBusiness } from '@/features/people/requests'
import type { BusinessPageRecord } from '@/features/people/types'
import { givenText } from '@/toolkit/rules/presence'
import { closedWeek } from '../rules/week'
import { emptyBusiness } from './businessDraftSlice'
import { draftOf } from './draftOf'
import type { BusinessDraft } from './types'

const hasPage = (page: Partial<BusinessPageRecord> | null): page is BusinessPageRecord => !!page?.shop_id

/** The user's page as their form edits it. Null if they have none, or no answer has come. */
export const ownPage = ({ data }: Outcome<Partial<BusinessPageRecord>>) => (hasPage(data) ? draftOf(data) : null)

/** A new page: it lies where its owner is, and tells what their profile tells. */
export function newPage(state: AppState): BusinessDraft {
  const AboutStore = givenText(state.user.userData?.about_store)
  return { ...emptyBusiness, AboutStore, zipcode: shoppingZip(state), buisnessTime: closedWeek() }
}

/** The user's page as its form edits it, or the one that a new page begins with. */
export const beginPage = (): AppThunk<Outcome<BusinessDraft>> => async (_, getState) => {
  const outcome = await userBusiness()
  if (!outcome.ok && !foundNothing(outcome)) return { ...outcome, data: null }
  return { ...outcome, ok: true, data: ownPage(outcome) ?? newPage(getState()) }
}
