import { expect, test } from 'vitest'
import { startApp } from '@/testing/startApp'
import { getAllPostList } from './requests'

test('the posts of communities are asked for with the user’s place', async () => {
  const app = await startApp()
  await app.logIn('ben')
  await getAllPostList({ type: '1', page: 1, zipcode: '07079' })
  expect(app.requests[0]?.fields).toMatchObject({ city_id: 'South Orange, NJ', state_id: 'NJ', country_id: 'US' })
})
