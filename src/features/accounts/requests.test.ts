import { expect, test } from 'vitest'
import { locationApi } from '@/core/api/endpoints'
import { startApp } from '@/testing/startApp'
import { getCityAndState } from './requests'

test.each(['sales_tax', 'state_tax'])('a place has its tax and texts for ids, if the server says %s', async (name) => {
  const app = await startApp()
  app.answerNext(locationApi.VERIFY_ZIPCODE, { status: true, data: { city_id: 7, state_id: 31, [name]: 6.625 } })
  const { data } = await getCityAndState({ zipcode: '07040' })
  expect(data).toEqual({ city_id: '7', state_id: '31', sales_tax: '6.625' })
})
