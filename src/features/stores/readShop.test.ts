import { expect, test } from 'vitest'
import { BusinessApi } from '@/core/api/endpoints'
import { startApp } from '@/testing/startApp'
import { readShop } from './readShop'
import { getBookMarkPageList } from './requests'

test('a count goes by either of its names, and none is shown for what a page lacks', () => {
  const { counts } = readShop({ count_event: '1', deals_count: 2, count_deals: '0', count_feed: '0' })
  expect(counts).toEqual(['1 Event', '2 Deals'])
  expect(readShop({ feed_count: '3' }).counts).toEqual(['3 Posts'])
  expect(readShop({}).counts).toEqual([])
})

test('nor is any where an existing server has a zero as a number', async () => {
  const app = await startApp()
  app.answerNext(BusinessApi.GET_SAVE_SHOPS, {
    status: true,
    data: [{ event_count: 0, deals_count: 2, count_feed: 0 }],
  })
  const { data } = await getBookMarkPageList()
  expect(readShop(data![0]!).counts).toEqual(['2 Deals'])
})

test('marks that are missing are off, and the owner’s membership holds over that of the page', () => {
  expect(readShop({ is_subscription: '1', sellerDetails: { is_subscription: '0' } })).toMatchObject({
    isFollowed: false,
    saved: false,
    isPremium: false,
  })
})

test('an address holds only the parts that are there', () => {
  expect(readShop({ address: '', city_name: 'Maplewood', zipcode: '07040' }).place).toBe('Maplewood, 07040')
})
