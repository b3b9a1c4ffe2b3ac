import type { Outcome } from '@/core/api/answer'
import { isSame } from '@/core/isSame'
import { findVariant, valuesOf } from '@/features/product/rules/variants'
import type { ProductRecord } from '@/features/product/types'
import { noPickUp, noShipFrom } from '../addProductSlice'
import { askForListing } from '../edit/askForListing'
import { draftOf } from '../edit/draftOf'
import type { ListingDraft } from '../types'

type Name = keyof ListingDraft

const namesOf = (fields: Partial<ListingDraft>) => Object.keys(fields) as Name[]

/** Whoever changes one of these has chosen the others with it. */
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
export async function newsFor(draft: ListingDraft, edited: ProductRecord): Promise<Outcome<Partial<ListingDraft>>> {
  const { outcome, categoryOf } = await askForListing(edited.product_id)
  if (!outcome.ok || !outcome.data) return { ...outcome, data: null }

  const { lastSent, mediaBefore, category } = draft
  const asDraft = (record: ProductRecord) => draftOf(record, mediaBefore, categoryOf(record) ?? category)
  const [before, now] = [asDraft(edited), asDraft(outcome.data)]
  const own = [draft, lastSent ?? draft]
  const isChanged = (name: Name) => own.some((one) => !isSame(one[name], before[name]))
  const isUntouched = (name: Name) => !(together.find((names) => names.includes(name)) ?? [name]).some(isChanged)

  const variants = draft.variants.map((row) => {
    const [known, current, ...counted] = [before, now, ...own].map(
      (stock) => findVariant(stock.variants, valuesOf(row))?.quantity,
    )
    return current && counted.every((quantity) => quantity === known) ? { ...row, quantity: current } : row
  })
  const untouched = namesOf(now).filter(isUntouched)
  return { ...outcome, data: { variants, ...Object.fromEntries(untouched.map((name) => [name, now[name]])) } }
}
