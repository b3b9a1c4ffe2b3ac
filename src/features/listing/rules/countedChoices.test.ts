import { expect, test } from 'vitest'
import { readSettings } from '@/core/session/rules'
import type { AppSettingsRecord } from '@/core/types'
import { listingSteps } from '@/features/marketplace/rules/listingSteps'
import type { CategoryRecord } from '@/features/marketplace/types'
import type { ProductRecord } from '@/features/product/types'
import { emptyDraft } from '../addProductSlice'
import type { ListingDraft } from '../types'
import { countedChoices } from './countedChoices'

const inCategory = (...steps: (keyof typeof listingSteps)[]) =>
  ({ category_id: '1', extra_attibute: steps.map((step) => ({ id: listingSteps[step] })) }) as CategoryRecord
const [tools, cars] = [inCategory('shipping', 'doorToDoor'), inCategory('condition')]

const begun: ListingDraft = {
  ...emptyDraft,
  productPrice: '20',
  productShippingSwitch: true,
  productDropoffSwitch: true,
  productMinimumAmountOfferSwitch: true,
  productVicinoraD2DSwitch: true,
}
const finished: ListingDraft = {
  ...begun,
  shipping_free: true,
  selectedDropOffCustomData: [{ vendor_id: '1' }] as ListingDraft['selectedDropOffCustomData'],
  productMinimumAmountOffer: '15',
  D2DAddress: '1 Oak St',
}
const listed = (vicinora_d_to_d: string, category_id = '1') => ({
  edit_product_data: { vicinora_d_to_d, category_id } as ProductRecord,
})

const on = '1'
const off = '0'
const all = ['shipping', 'drop-off', 'offers', 'driver']

test.each<[string, ListingDraft, CategoryRecord, shipping: string, dropOff: string, zip: string, counted: string[]]>([
  ['a category with delivery', finished, tools, on, on, '37064', all],
  ['a category without it', finished, cars, on, on, '37064', []],
  ['what can be mended on the screen', begun, tools, on, on, '37064', ['shipping', 'drop-off', 'offers']],
  ['what was only begun, without its card', begun, tools, off, on, '07040', ['offers']],
  ['what was finished, without its card', finished, tools, off, off, '07040', all],
  [
    'a least offer above the price, without its card',
    { ...finished, productPrice: '9' },
    tools,
    off,
    off,
    '',
    ['shipping', 'drop-off', 'driver'],
  ],
  ['a listing that has a driver without an address', { ...begun, ...listed('1') }, tools, off, off, '', ['driver']],
  ['a driver in a category without delivery', { ...finished, ...listed('1') }, cars, on, on, '', ['driver']],
  ['a driver from another category', { ...finished, ...listed('1', '2') }, cars, on, on, '', []],
])('%s', (_, draft, category, shipping, dropoff_pickup, zip, counted) => {
  const settings = readSettings({ shipping, dropoff_pickup } as AppSettingsRecord)
  const choices = countedChoices({ ...draft, category }, settings, zip)
  const switches = [
    choices.productShippingSwitch,
    choices.productDropoffSwitch,
    choices.productMinimumAmountOfferSwitch,
    choices.productVicinoraD2DSwitch,
  ]
  expect(all.filter((__, place) => switches[place])).toEqual(counted)
})

test('a condition counts only where the category asks for one', () => {
  const conditionIn = (category: CategoryRecord) =>
    countedChoices({ ...emptyDraft, category, productCondition: '3' }, null, '').productCondition
  expect([cars, tools].map(conditionIn)).toEqual(['3', ''])
})
