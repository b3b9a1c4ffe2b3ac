import { expect, test } from 'vitest'
import { communityApi, locationApi } from '@/core/api/endpoints'
import { startApp } from '@/testing/startApp'
import {
  getAllCategory,
  getAllPostList,
  getCommunitySetting,
  getCountries,
  getRequestedUserData,
  getTypeWisePostData,
} from './requests'
import { mayFound } from './rules/communityRules'

test('the posts of communities are asked for with the user’s place', async () => {
  const app = await startApp()
  await app.logIn('ben')
  await getAllPostList({ type: '1', page: 1, zipcode: '07079' })
  expect(app.requests[0]?.fields).toMatchObject({ city_id: 'South Orange, NJ', state_id: 'NJ', country_id: 'US' })
})

test('only a server that refuses to name the countries hears who asks, and its refusal ends no login', async () => {
  const app = await startApp()
  const { access_token } = await app.logIn('ben')
  await getCountries()
  app.answerNext(locationApi.COUNTRY_LIST, { status: false, message: 'Invalid token' })
  expect(await getCountries()).toMatchObject({ ok: true, data: [{ country_id: 'US' }] })
  expect(app.requests.map(({ fields }) => fields)).toEqual([{}, {}, { access_token }])
  expect([app.toasts, app.state().user.userData?.access_token]).toEqual([[], access_token])
})

test('other forms of an answer are read like those of the local back-end', async () => {
  const app = await startApp()
  await app.logIn('ben')
  const next = (path: string, data: unknown) => app.answerNext(path, { status: true, data })
  const community_id = '701'

  next(communityApi.COMMUNITY_TYPE_WISE_POST, { post_data: [{ id: '1' }] })
  expect((await getTypeWisePostData({ community_id, type: '1', page: 2 })).data).toEqual([{ id: '1' }])
  next(communityApi.COMMUNITY_CATEGORY, [{ category_id: 7, category_name: 'Plants' }])
  expect((await getAllCategory()).data).toEqual([{ category_id: '7', category_name: 'Plants' }])
  next(communityApi.GET_COMMUNITY_SETTING, { is_community: 0, total_communities_allowed: 5, create_total_community: 1 })
  expect(mayFound((await getCommunitySetting()).data!)).toBe(false)
  next(communityApi.REQ_USER_DATA, { pending_list: [{ user_id: 5 }], approved_list: '', rejected_list: null })
  expect((await getRequestedUserData({ community_id })).data).toMatchObject({
    pending_list: [{ user_id: '5' }],
    approved_list: [],
    rejected_list: [],
  })
})
