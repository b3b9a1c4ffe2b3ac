import { toOutcome, type Outcome } from '@/core/api/answer'
import { isSame } from '@/core/isSame'
import { withNews, type Grouping } from '@/core/store/drafts'
import type { AppThunk } from '@/core/store/state'
import type { ProductRecord } from '@/features/product/types'
import { fillDraft, noShipFrom } from './addProductSlice'
import { askForListing } from './edit/askForListing'
import { draftOf } from './edit/draftOf'
import type { ListingDraft } from './types'

type Name = keyof ListingDraft

const namesOf = (fields: Partial<ListingDraft>) => Object.keys(fields) as Name[]

const grouping: Grouping<Name> = {
  together: [
    ['category', 'subCategory', 'childCategory', 'productAttributes'],
    ['productCondition', 'productConditionName'],
    ['productPrice', 'variants', 'productMinimumAmountOfferSwitch', 'productMinimumAmountOffer'],
    ['productShippingSwitch', 'shipping_free', 'productShippingDetails', ...namesOf(noShipFrom)],
    ['shipping_weight', 'shipping_weight_type'],
    ['productDropoffSwitch', 'selectedDropOffCustomData'],
    ['D2DAddress', 'D2DAddressPlaceId', 'D2DAppartment'],
  ],
  lists: { variants: 'fields', product_tags: '' },
}

const titlesOf = ({ variants: [first] }: ListingDraft) => first?.fields.map(({ title }) => title)

/**
 * What buyers or another device have changed since an edit began, for its draft: saved as it is, it would put sold pieces on
 * sale again, and undo the other edit. What the seller has changed here stays.
 */
export async function newsFor(draft: ListingDraft, edited: ProductRecord): Promise<Outcome<ListingDraft>> {
  const { outcome, categoryOf } = await askForListing(edited.product_id)
  if (!outcome.ok || !outcome.data) return { ...outcome, data: null }

  const { lastSent, mediaBefore, category } = draft
  const asDraft = (record: ProductRecord) => draftOf(record, mediaBefore, categoryOf(record) ?? category)
  const versions = { start: asDraft(edited), sent: lastSent ?? draft, now: draft }
  const latest = asDraft(outcome.data)
  const news = withNews(versions, latest, grouping)
  // Combinations with other titles don't go together, so whoever has changed theirs last decides on all of them.
  const goTogether = isSame(titlesOf(draft), titlesOf(latest)) || isSame(news.variants, latest.variants)
  return { ...outcome, data: goTogether ? news : { ...news, variants: draft.variants } }
}

/** Takes that into the draft, and gives it as it is sent right after. Without data it can't be, which has been told. */
export const takeNews = (): AppThunk<Outcome<ListingDraft>> => async (dispatch, getState) => {
  const { addProduct: opened } = getState()
  if (!opened.edit_product_data) return toOutcome({ status: true, data: opened })
  const news = await newsFor(opened, opened.edit_product_data)
  if (!news.ok) return news
  if (news.data) dispatch(fillDraft(news.data))
  const draft = getState().addProduct
  dispatch(fillDraft({ lastSent: { ...draft, lastSent: null } }))
  return { ...news, data: draft }
}
