import { listingSteps } from '@/features/marketplace/rules/listingSteps'
import type { FieldRule } from '@/toolkit/rules/firstFailing'
import type { ListingDraft } from '../types'
import { isMissing } from './attributes'
import { hasExtra } from './deliveryRules'

export const longestTitle = 100
export const longestDescription = 5000
/** Of a variant's title, and of each of its values. */
export const longestVariantText = 100

/** The shortest length counts the blanks around the title too. */
export const titleRules = (title: string): FieldRule<'productTitle'>[] => [
  [title.trim() !== '', 'Title cannot be empty.', 'productTitle'],
  [title.length >= 3, 'Minimum title length is 3.', 'productTitle'],
]

export const asksForCondition = (draft: Pick<ListingDraft, 'category'>) => hasExtra(draft, listingSteps.condition)

type Described = Pick<ListingDraft, 'category' | 'productCondition' | 'productAttributes'>

export const descriptionRules = (draft: Described): FieldRule<keyof Described>[] => [
  [
    !asksForCondition(draft) || draft.productCondition !== '',
    'Please select the condition of your product.',
    'productCondition',
  ],
  [
    !draft.category?.cat_attibute.some((attribute) => isMissing(attribute, draft.productAttributes)),
    'Please select appropriate values for attributes.',
    'productAttributes',
  ],
]
