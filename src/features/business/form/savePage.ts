import type { Outcome } from '@/core/api/answer'
import { isSame } from '@/core/isSame'
import { refreshUser } from '@/core/session/refreshUser'
import { toast } from '@/core/signals/overlays'
import type { Grouping } from '@/core/store/drafts'
import type { AppThunk } from '@/core/store/state'
import { personKind } from '@/features/people/personKind'
import { userBusiness } from '@/features/people/requests'
import { firstLinks } from '@/features/people/rules/socialLinks'
import { shopKind } from '@/features/stores/shopKind'
import { takeLatest } from '@/toolkit/forms/takeLatest'
import { hasPage } from '../rules/pageRules'
import { newPage, ownPage } from './beginPage'
import { fillBusiness } from './businessDraftSlice'
import { pageFields } from './pageFields'
import { addBusiness, editBusiness } from './requests'
import type { BusinessDraft } from './types'

/** What a new page can do without. */
const optional = [
  ...(['profile', 'Website', 'AboutStore', 'Email', 'PhoneNo'] as const),
  ...(['whatsapp_number', 'fb_messanger', 'buisnessTime'] as const),
]
/** The kind, and what only some kinds have. */
const place = ['Address', 'addresstxt', 'zipcode', 'cityid', 'stateid', 'cityandstate'] as const

const grouping: Grouping<keyof BusinessDraft> = {
  together: [place],
  apart: ['links'],
  lists: { store_category: 'category_id' },
}

/** A page with all that was typed for a new one. What that leaves open stays as it is. */
function withTyped(page: BusinessDraft, typed: BusinessDraft, begun: BusinessDraft): BusinessDraft {
  const untouched = [
    ...optional.filter((name) => isSame(typed[name], begun[name])),
    ...(typed.Address === begun.Address ? place : []),
  ]
  return {
    ...typed,
    ...Object.fromEntries(untouched.map((name) => [name, page[name]])),
    links: firstLinks(typed.links, page.links),
    contact: page.contact,
  }
}

async function loadPage(): Promise<Outcome<BusinessDraft>> {
  const outcome = await userBusiness()
  return { ...outcome, data: ownPage(outcome) }
}

/** Saves the draft, as the user's only page. */
export const savePage = (): AppThunk<Outcome<{ shop_id: string }>> => async (dispatch, getState) => {
  const isEdit = getState().ListBussiness.storeid !== ''
  const latest = isEdit && (await dispatch(takeLatest(loadPage, fillBusiness, grouping)))
  if (latest && latest.failure) return { ...latest, data: null }

  const { ListBussiness: draft, user } = getState()
  const fieldsOf = (page: BusinessDraft) => pageFields(page, user.userData?.email ?? '')
  const finish = () => {
    dispatch(shopKind.created())
    dispatch(personKind.created())
    void dispatch(refreshUser())
  }
  const options = { from: getState().window, finish }
  const edit = (shop_id: string, page = draft) => editBusiness({ ...fieldsOf(page), shop_id }, options)
  const add = async () => {
    const outcome = await addBusiness(fieldsOf(draft), options)
    if (outcome.ok || outcome.failure) return outcome
    // Another device has made the page while this one was being written.
    const page = outcome.message === hasPage && ownPage(await userBusiness())
    if (page) return edit(page.storeid, withTyped(page, draft, newPage(getState())))
    toast(outcome.message)
    return outcome
  }
  return draft.storeid ? edit(draft.storeid) : add()
}
