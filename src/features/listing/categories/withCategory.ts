import type { CategoryRecord } from '@/features/marketplace/types'
import { attributeEntries } from '../rules/attributes'
import type { ListingDraft } from '../types'

/** What changes with the category: the levels below it go, and an edit keeps the attributes that both categories have. */
export const withCategory = (draft: ListingDraft, category: CategoryRecord): Partial<ListingDraft> => ({
  category,
  subCategory: null,
  childCategory: null,
  productAttributes: attributeEntries(category.cat_attibute, draft.edit_product_data ? draft.productAttributes : []),
})
