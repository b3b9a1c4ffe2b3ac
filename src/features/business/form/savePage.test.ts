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
import { changeBusiness, emptyBusiness, fillBusiness } from './businessDraftSlice'
import { pageFields } from './pageFields'
import { savePage } from './savePage'
import { unsavedPage } from './unsavedPage'

let app: TestApp
beforeEach(async () => void (app = await startApp()))

const draft = () => app.state().ListBussiness
const begin = async () => void app.dispatch(fillBusiness((await app.dispatch(beginPage())).data!))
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
    await begin()
    const { profile } = draft()
    expect(firstFailing(pageRules(draft())), before.shop_name).toBeUndefined()
    // The browser completes such an address by itself.
    if (profile) app.dispatch(changeBusiness({ profile: { ...profile, uri: app.backend.address + profile.uri } }))
    expect(await app.dispatch(savePage()), before.shop_name).toMatchObject({ ok: true })
    const status = before.status === businessStatus.rejected ? businessStatus.underReview : before.status
    expect(pagesOf(user_id)).toEqual([{ ...before, status }])
  }
})

test('whoever has no page begins one, in whatever words the server says so', async () => {
  await app.logIn('amara')
  app.answerNext(BusinessApi.USER_BUSINESS, { status: false, message: 'Business not available', data: [] })
  expect(await app.dispatch(beginPage())).toMatchObject({ ok: true, data: { storeid: '', zipcode: '07040' } })
  expect(app.toasts).toEqual([])
})

test('a page that was saved before a kind was chosen still has none', async () => {
  const { user_id } = await app.logIn('amara')
  await begin()
  app.dispatch(changeBusiness({ ...stand, Address: false }))
  expect(await app.dispatch(savePage())).toMatchObject({ ok: true })
  const before = pagesOf(user_id)
  expect(before).toMatchObject([{ local_business: businessKind.atCustomer }])

  await begin()
  expect(firstFailing(pageRules(draft()))).toBeUndefined()
  expect(await app.dispatch(savePage())).toMatchObject({ ok: true })
  expect(pagesOf(user_id)).toEqual(before)
})

test('a lost answer makes no second page, and the next try saves what has been changed since', async () => {
  const { user_id } = await app.logIn('amara')
  await begin()
  app.dispatch(changeBusiness(stand))
  app.loseNext(BusinessApi.ADD_BUSINESS)
  expect(await app.dispatch(savePage())).toMatchObject({ ok: false })
  app.dispatch(changeBusiness({ shopName: 'Reyes Seeds & Bulbs' }))
  expect(await app.dispatch(savePage())).toMatchObject({ ok: true })
  expect(pagesOf(user_id)).toMatchObject([{ shop_name: 'Reyes Seeds & Bulbs', time: '', address: '' }])
  await expect.poll(() => app.state().user.userData?.is_shop).toBe('1')
})

test('what was typed goes into the page that another device has made meanwhile', async () => {
  const { user_id } = await app.logIn('amara')
  await begin()
  const links = { ...draft().links, yelp: 'www.yelp.example/reyes' }
  const typed = { ...stand, Address: false as const, PhoneNo: '9735550102', links }
  const there = pageFields({ ...draft(), ...stand, shopName: 'Seeds' }, '')
  const onlyThere = {
    local_business: businessKind.physical,
    address: '31 Baker Street',
    zipcode: '07040',
    website: 'www.reyes.example',
    about_store: 'Seeds for all.',
    insta_link: 'www.insta.example/reyes',
  }
  await app.backend.post(BusinessApi.ADD_BUSINESS, {
    ...app.backend.signIn('amara'),
    ...there,
    ...onlyThere,
    profile: '',
  })
  app.dispatch(changeBusiness(typed))
  expect(await app.dispatch(savePage())).toMatchObject({ ok: true })
  const { about_store: _, ...kept } = onlyThere
  expect(pagesOf(user_id)).toMatchObject([
    { ...kept, shop_name: stand.shopName, phone_no: typed.PhoneNo, yelp_link: typed.links.yelp },
  ])
  await begin()
  expect(draft().AboutStore).toBe(onlyThere.about_store)
})

test('a new page begins at the user’s place and with their words', async () => {
  const user = await app.logIn('amara')
  app.dispatch(setUserCurrentLocation({ zip: '07079', address: '', lat: null, long: null }))
  await begin()
  const { about_store: AboutStore } = user
  expect(draft()).toEqual({ ...emptyBusiness, AboutStore, zipcode: '07079', buisnessTime: closedWeek() })
})

test('a page can also begin where the server says by a refusal that there is none', async () => {
  await app.logIn('amara')
  app.answerNext(BusinessApi.USER_BUSINESS, { status: false, message: 'No Data Found', data: [] })
  await begin()
  expect(draft()).toMatchObject({ storeid: '', zipcode: '07040' })
})

test('store pages see the draft while its form is open', async () => {
  await app.logIn('amara')
  expect(unsavedPage(app.state())).toBeNull()
  const links = { ...emptyBusiness.links, twitter: 'www.x.com/amara' }
  app.dispatch(changeBusiness({ links, PhoneNo: '9735550102' }))
  expect(unsavedPage(app.state())).toMatchObject({
    phone_no: '9735550102',
    social_media: { twiter_link: 'www.x.com/amara', facebook_link: '' },
  })
})
