import { beforeEach, expect, test } from 'vitest'
import { BusinessApi } from '@/core/api/endpoints'
import { setUserCurrentLocation } from '@/core/session/userSlice'
import { startApp, type TestApp } from '@/testing/startApp'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import type { Neighbour } from '../../../../server/features/accounts/demoPeople'
import { idOfCategory } from '../../../../server/features/business/demo/demoPages'
import { pageList } from '../../../../server/features/business/demo/pageList'
import type { StoredPage } from '../../../../server/features/business/pages'
import { businessKind, businessStatus, profileType } from '../rules/codes'
import { pageRules } from '../rules/pageRules'
import { closedWeek } from '../rules/week'
import { beginPage } from './beginPage'
import { changeBusiness, discardBusiness, emptyBusiness } from './businessDraftSlice'
import { savePage } from './savePage'
import { unsavedPage } from './unsavedPage'

let app: TestApp
beforeEach(async () => void (app = await startApp()))

const draft = () => app.state().ListBussiness
const pagesOf = (user_id: string) => app.backend.db.all<StoredPage>('SELECT * FROM shop WHERE user_id = ?', user_id)
const stand = {
  shopName: 'Reyes Seeds',
  Address: businessKind.online,
  zipcode: '',
  store_category: [{ category_id: idOfCategory('garden'), category_name: 'Home & Garden' }],
  profileType: profileType.creator,
}

test('each demo page is as it was after an edit that changes nothing', async () => {
  for (const name of Object.keys(pageList) as Neighbour[]) {
    const { user_id } = await app.logIn(name)
    const before = pagesOf(user_id)[0]!
    await app.dispatch(beginPage())
    const { profile } = draft()
    expect(firstFailing(pageRules(draft())), before.shop_name).toBeUndefined()
    // The browser completes such an address by itself.
    if (profile) app.dispatch(changeBusiness({ profile: { ...profile, uri: app.backend.address + profile.uri } }))
    expect(await app.dispatch(savePage()), before.shop_name).toMatchObject({ ok: true })
    const status = before.status === businessStatus.rejected ? businessStatus.underReview : before.status
    expect(pagesOf(user_id)).toEqual([{ ...before, status }])
  }
})

test('a page that was saved before a kind was chosen still has none', async () => {
  const { user_id } = await app.logIn('amara')
  await app.dispatch(beginPage())
  app.dispatch(changeBusiness({ ...stand, Address: false }))
  expect(await app.dispatch(savePage())).toMatchObject({ ok: true })
  const before = pagesOf(user_id)
  expect(before).toMatchObject([{ local_business: businessKind.atCustomer }])

  await app.dispatch(beginPage())
  expect(firstFailing(pageRules(draft()))).toBeUndefined()
  expect(await app.dispatch(savePage())).toMatchObject({ ok: true })
  expect(pagesOf(user_id)).toEqual(before)
})

test('a lost answer makes no second page, and the next try saves what has been changed since', async () => {
  const { user_id } = await app.logIn('amara')
  await app.dispatch(beginPage())
  app.dispatch(changeBusiness(stand))
  app.loseNext(BusinessApi.ADD_BUSINESS)
  expect(await app.dispatch(savePage())).toMatchObject({ ok: false })
  app.dispatch(changeBusiness({ shopName: 'Reyes Seeds & Bulbs' }))
  expect(await app.dispatch(savePage())).toMatchObject({ ok: true })
  expect(pagesOf(user_id)).toMatchObject([{ shop_name: 'Reyes Seeds & Bulbs', time: '', address: '' }])
  await expect.poll(() => app.state().user.userData?.is_shop).toBe('1')
})

test('a new page begins at the user’s place and with their words, and keeps what was typed before', async () => {
  const user = await app.logIn('amara')
  await app.dispatch(beginPage())
  const fresh = { ...emptyBusiness, AboutStore: user.about_store, buisnessTime: closedWeek() }
  expect(draft()).toEqual(fresh)

  app.dispatch(changeBusiness({ shopName: 'Reyes Seeds', AboutStore: 'Bulbs' }))
  expect((await app.dispatch(beginPage())).data).toEqual(fresh)
  expect(draft()).toEqual({ ...fresh, shopName: 'Reyes Seeds' })

  // Nothing of a page stays once it is gone, nor of another person's.
  await app.logIn('theo')
  await app.dispatch(beginPage())
  app.backend.db.update('shop', { shop_id: draft().storeid }, { user_id: '103' })
  await app.dispatch(beginPage())
  expect(draft()).toMatchObject({ storeid: '', shopName: '', store_category: [] })
})

test('what was typed into an existing page is there again after the form was left for elsewhere', async () => {
  await app.logIn('theo')
  await app.dispatch(beginPage())
  const saved = draft()
  app.dispatch(changeBusiness({ shopName: 'Lindqvist & Daughter' }))
  app.dispatch(changeBusiness({ isOpen: false, hasWork: true }))
  expect((await app.dispatch(beginPage())).data).toEqual(saved)
  expect(draft().shopName).toBe('Lindqvist & Daughter')

  // Without work, the page comes as it is now.
  app.dispatch(changeBusiness({ isOpen: false, hasWork: false }))
  await app.dispatch(beginPage())
  expect(draft()).toEqual(saved)
})

test('a place that nobody typed follows the user', async () => {
  await app.logIn('amara')
  const goTo = (zip: string) => app.dispatch(setUserCurrentLocation({ zip, address: '', lat: null, long: null }))
  goTo('07040')
  await app.dispatch(beginPage())
  const place = { cityid: '5', stateid: '1', cityandstate: 'Maplewood, NJ' }
  app.dispatch(changeBusiness(place))
  goTo('07079')
  await app.dispatch(beginPage())
  expect(draft()).toMatchObject({ zipcode: '07079', cityid: '', cityandstate: '' })

  app.dispatch(changeBusiness({ ...place, zipcode: '07040' }))
  await app.dispatch(beginPage())
  expect(draft()).toMatchObject({ zipcode: '07040', ...place })
})

test('the late answer of an earlier opening overwrites nothing that was typed since', async () => {
  await app.logIn('theo')
  const held = app.holdNext(BusinessApi.USER_BUSINESS)
  const late = app.dispatch(beginPage())
  await held.ready
  await app.dispatch(beginPage())
  app.dispatch(changeBusiness({ shopName: 'Lindqvist & Daughter' }))
  held.release()
  await late
  expect(draft().shopName).toBe('Lindqvist & Daughter')
})

test('store pages see the draft while its form is open', async () => {
  await app.logIn('amara')
  const links = { ...emptyBusiness.links, twitter: 'www.x.com/amara' }
  app.dispatch(changeBusiness({ links, PhoneNo: '9735550102' }))
  expect(unsavedPage(app.state())).toBeNull()
  app.dispatch(changeBusiness({ isOpen: true }))
  expect(unsavedPage(app.state())).toMatchObject({
    phone_no: '9735550102',
    social_media: { twiter_link: 'www.x.com/amara', facebook_link: '' },
  })
  discardBusiness(app.dispatch)
  expect(unsavedPage(app.state())).toBeNull()
})
