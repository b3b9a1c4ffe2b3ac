import { beforeEach, expect, test, vi } from 'vitest'
import { VicinoraDoorToDoor } from '@/core/api/endpoints'
import { changeDraft } from '@/features/listing/addProductSlice'
import { editListing } from '@/features/listing/editListing'
import type { ListingDraft } from '@/features/listing/types'
import { RootNavigation } from '@/navigation/RootNavigation'
import { startApp, type TestApp } from '@/testing/startApp'
import { findProduct } from '../../../../server/features/product/products'
import { openDoorToDoorListing } from '../openDoorToDoorListing'
import { getProductD2DAddress } from './requests'
import { saveSettings } from './saveSettings'

const address = { D2DAddress: '9 Baker St, Maplewood, NJ, USA', D2DAddressPlaceId: 'baker' }

let app: TestApp
beforeEach(async () => {
  app = await startApp()
  await app.logIn('theo')
})
const stored = (product_id: string) => findProduct(app.backend.db, product_id)
const change = (column: string, value: string) =>
  app.backend.db.update('product', { product_id: '1002' }, { [column]: value })

test('settings that are opened and saved stay as they were, and a sold listing’s don’t open', async () => {
  const open = vi.spyOn(RootNavigation, 'push').mockReturnValue()
  const before = stored('1681')
  await app.dispatch(openDoorToDoorListing('1681'))
  expect(await app.dispatch(saveSettings('1681'))).toBe(true)
  expect(stored('1681')).toEqual(before)

  await app.dispatch(openDoorToDoorListing('1404'))
  expect(open.mock.calls).toMatchObject([['VicinoraDoorToDoorListing', { product_id: '1681' }]])
})

test('another device’s address for the driver stays, also when only the preferred time is changed, or changed back', async () => {
  const [phone, browser] = [app.openForm('phone'), app.openForm('browser')]
  for (const { dispatch } of [phone, browser]) await dispatch(editListing('1681'))
  const save = async ({ dispatch }: typeof phone, changes: Partial<ListingDraft>) => {
    dispatch(changeDraft(changes))
    return dispatch(saveSettings('1681'))
  }
  const before = stored('1681')!.d2d_preferred_timing
  expect(await save(browser, address)).toBe(true)
  app.loseNext(VicinoraDoorToDoor.UPDATE_DOOR_TO_DOOR)
  expect(await save(phone, { D2DPreferredTiming: '2' })).toBe(false)
  expect(stored('1681')).toMatchObject({ d2d_address: address.D2DAddress, d2d_preferred_timing: '2' })
  expect(await save(phone, { D2DPreferredTiming: before })).toBe(true)
  expect(stored('1681')).toMatchObject({ d2d_address: address.D2DAddress, d2d_preferred_timing: before })
})

test.each([
  ['0', '1'],
  ['2', '2'],
])('saving makes a listing of delivery %s one of %s, and its address the last one', async (before, after) => {
  change('vicinora_d_to_d', before)
  change('created_at', '2999-01-01 00:00:00')
  app.dispatch(changeDraft(address))
  await app.dispatch(saveSettings('1002'))
  expect(stored('1002')).toMatchObject({ vicinora_d_to_d: after, product_status: '1' })
  expect((await getProductD2DAddress()).data).toMatchObject({ d2d_address: address.D2DAddress })

  await app.logIn('ben')
  expect(await getProductD2DAddress()).toMatchObject({ ok: true, data: { d2d_address: '' } })
})

test.each<[string, Partial<ListingDraft>, (() => unknown)?]>([
  ['of another’s listing', {}, () => app.logIn('amara')],
  ['of a sold listing', {}, () => change('product_status', '6')],
  ['where no driver goes', { D2DAddress: '1 Main St, Austin, TX, USA' }, () => change('zipcode', '78701')],
  ['without an address', { D2DAddress: '' }],
  ['with an address in another town', { D2DAddress: '1 Main St, Newark, NJ, USA' }],
  ['with stairs that would lower the charge', { D2DSelectedOptions: [stairs('-4')] }],
])('settings %s are refused aloud', async (_, changes, prepare) => {
  await prepare?.()
  const before = stored('1002')
  app.dispatch(changeDraft({ ...address, ...changes }))
  expect(await app.dispatch(saveSettings('1002'))).toBe(false)
  expect(app.toasts).toHaveLength(1)
  expect(stored('1002')).toEqual(before)
})

function stairs(value: string) {
  return { option_id: '1', option_name: 'Stairs', option_title: '', type: 'stairs', value } as const
}
