import type { Outcome } from '@/core/api/answer'
import { isSame } from '@/core/isSame'
import { refreshUser } from '@/core/session/refreshUser'
import { toast } from '@/core/signals/overlays'
import type { AppThunk } from '@/core/store/state'
import { addOnce } from '@/features/payments/addOnce'
import { personKind } from '@/features/people/personKind'
import { userBusiness } from '@/features/people/requests'
import type { SocialLinks } from '@/features/people/rules/socialLinks'
import { shopKind } from '@/features/stores/shopKind'
import { newPage, ownPage } from './beginPage'
import { changeBusiness, fillBusiness } from './businessDraftSlice'
import { pageFields } from './pageFields'
import { addBusiness, editBusiness } from './requests'
import type { BusinessDraft } from './types'

/** The kind, and what only some kinds have. */
const place = ['Address', 'addresstxt', 'zipcode', 'cityid', 'stateid', 'cityandstate'] as const

/** The page as it is by now, with all that was typed since the form had `begun`. What that leaves open stays as it is. */
function withTyped(page: BusinessDraft, typed: BusinessDraft, begun: BusinessDraft): BusinessDraft {
  const isTyped = (name: keyof BusinessDraft) => !isSame(typed[name], begun[name])
  // A new page begins with a zip code, and has its place only once a kind is chosen.
  const isPlaceTyped = begun.storeid ? place.some(isTyped) : isTyped('Address')
  const places: readonly string[] = place
  const untouched = Object.entries(page).filter(([name]) =>
    places.includes(name) ? !isPlaceTyped : !isTyped(name as keyof BusinessDraft),
  )
  const links = { ...page.links }
  for (const [network, link] of Object.entries(typed.links) as [keyof SocialLinks, string][]) {
    if (link !== begun.links[network]) links[network] = link
  }
  return { ...typed, ...Object.fromEntries(untouched), links }
}

/** Saves the draft, as the user's only page. */
export const savePage = (): AppThunk<Outcome<{ shop_id: string }>> => async (dispatch, getState) => {
  const { ListBussiness: draft, user } = getState()
  const fieldsOf = (page: BusinessDraft) => pageFields(page, user.userData?.email ?? '')
  const edit = async (shop_id: string, page = draft) => ({
    ...(await editBusiness({ ...fieldsOf(page), shop_id })),
    data: { shop_id },
  })
  const add = async (attempt_id: string) => {
    const outcome = await addBusiness({ ...fieldsOf(draft), attempt_id })
    if (outcome.ok || outcome.failure || outcome.isAdded) return outcome
    // Another device may have made the page while this one was being written.
    const page = ownPage(await userBusiness())
    if (page) return edit(page.storeid, withTyped(page, draft, newPage(getState())))
    toast(outcome.message)
    return outcome
  }
  const editLatest = async ({ begun }: BusinessDraft) => {
    // Another device may have changed it.
    const page = begun && ownPage(await userBusiness())
    const outcome = await edit(draft.storeid, page ? withTyped(page, draft, begun) : draft)
    // It may have been saved: then only the draft tells what is wanted.
    if (outcome.failure) dispatch(fillBusiness({ begun: null }))
    return outcome
  }
  const outcome = await (draft.storeid
    ? editLatest(draft)
    : dispatch(addOnce({ draft, change: changeBusiness, add, edit: ({ shop_id }) => edit(shop_id) })))
  if (outcome.ok) {
    dispatch(shopKind.created())
    dispatch(personKind.created())
    void dispatch(refreshUser())
  }
  return outcome
}
