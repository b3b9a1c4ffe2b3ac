import type { Outcome } from '@/core/api/answer'
import { isSame } from '@/core/isSame'
import { withNews } from '@/core/store/drafts'
import { findVariant, valuesOf } from '@/features/product/rules/variants'
import type { ProductRecord } from '@/features/product/types'
import { noPickUp, noShipFrom } from '../addProductSlice'
import { askForListing } from '../edit/askForListing'
import { draftOf } from '../edit/draftOf'
import type { ListingDraft } from '../types'

type Name = keyof ListingDraft

const namesOf = (fields: Partial<ListingDraft>) => Object.keys(fields) as Name[]

const together: Name[][] = [
  ['category', 'subCategory', 'childCategory', 'productAttributes'],
  ['productCondition', 'productConditionName'],
  ['productPrice', 'variants', 'productMinimumAmountOfferSwitch', 'productMinimumAmountOffer'],
  ['productShippingSwitch', 'shipping_free', 'productShippingDetails', ...namesOf(noShipFrom)],
  ['shipping_weight', 'shipping_weight_type'],
  ['productDropoffSwitch', 'selectedDropOffCustomData'],
  ['productVicinoraD2DSwitch', ...namesOf(noPickUp)],
]

/**
 * What buyers or another device have changed since an edit began, for its draft: saved as it is, it would put sold pieces on
 * sale again, and undo the other edit. What the seller has changed here stays.
 */
export async function newsFor(draft: ListingDraft, edited: ProductRecord): Promise<Outcome<ListingDraft>> {
  const { outcome, categoryOf } = await askForListing(edited.product_id)
  if (!outcome.ok || !outcome.data) return { ...outcome, data: null }

  const { lastSent, mediaBefore, category } = draft
  const asDraft = (record: ProductRecord) => draftOf(record, mediaBefore, categoryOf(record) ?? category)
  const [before, now] = [asDraft(edited), asDraft(outcome.data)]
  const sent = lastSent ?? draft
  // What was sent may be stored, although its answer got lost: changed back, it still is a change.
  const isKnown = ([name, value]: [string, unknown]) => isSame(value, sent[name as Name])
  const begun = Object.fromEntries(Object.entries(before).filter(isKnown)) as Partial<ListingDraft>

  const latest = withNews(draft, begun, now, { together })
  // Pieces are also counted one by one where the seller has changed something else about them.
  const variants = latest.variants.map((row) => {
    const [known, current, ...counted] = [before, now, draft, sent].map(
      (stock) => findVariant(stock.variants, valuesOf(row))?.quantity,
    )
    return current && counted.every((quantity) => quantity === known) ? { ...row, quantity: current } : row
  })
  return { ...outcome, data: { ...latest, variants } }
}
