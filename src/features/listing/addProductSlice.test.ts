import { expect, test } from 'vitest'
import { addProductReducer, changeDraft, emptyDraft } from './addProductSlice'
import type { ListingDraft } from './types'

const variants = [{ fields: [{ title: 'Size', value: 'M' }], price: '5', quantity: '1' }]

test.each<[string, Partial<ListingDraft>, Partial<ListingDraft>, string]>([
  ['an amount is no percentage of new variants', {}, { variants }, ''],
  ['a percentage is no amount once they are gone', { variants }, { variants: [] }, ''],
  ['a percentage stays while they are edited', { variants }, { variants: [...variants] }, '10'],
  [
    'an amount is no percentage of variants that another device has added',
    {},
    { variants, productMinimumAmountOffer: '10' },
    '',
  ],
  ['a loaded listing brings its own', {}, { variants, productMinimumAmountOffer: '30' }, '30'],
])('%s', (_, before, changes, productMinimumAmountOffer) => {
  const draft = { ...emptyDraft, productMinimumAmountOffer: '10', ...before }
  expect(addProductReducer(draft, changeDraft(changes))).toMatchObject({ productMinimumAmountOffer })
})
